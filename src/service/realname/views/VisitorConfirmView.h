#pragma once

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/common/Multicast.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// Offers the player a last chance to verify before they play as a visitor. The button for visitors works only after a
/// countdown.
class VisitorConfirmView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(VisitorConfirmView, OstraCommon::UI::BaseUIView)
public:
    static constexpr int WaitSeconds = 6;

    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;
    /// If true, the countdown for the button "visitor" starts again each time the view is opened. If false, it runs
    /// only once until the program ends.
    static inline bool RefleshWaitTime = false;
    /// The seconds until the button for visitors works.
    static inline int countDown = WaitSeconds;

    /// Opens the view. Returns null if the template is missing.
    static VisitorConfirmView* ShowWindow();

    void InitView() override;
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) override;

    /// Closes the view and opens the form for personal details. The next ShowWindow creates a new view.
    void OnClick_Register();
    void OnClick_Close();

private:
    Zorvan::Ptr<Zorvan::AnyLabel> txGuest;
    Zorvan::Ptr<Zorvan::Button> VerifyRealNameBtn, CloseBtn;
    Zorvan::RoutineHandle counting;

    Zorvan::Routine CountDown();
};

} // namespace OstraRealName::UI
