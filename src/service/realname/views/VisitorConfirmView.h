#pragma once

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/common/Multicast.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// The last chance to verify before playing as a visitor. The visitor's button works only after a countdown.
class VisitorConfirmView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(VisitorConfirmView, OstraCommon::UI::BaseUIView)
public:
    static constexpr int WaitSeconds = 6;

    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;
    /// The countdown begins anew after each answer. Otherwise it runs once for the whole process.
    static inline bool RefleshWaitTime = false;
    /// Seconds until the visitor's button works.
    static inline int countDown = WaitSeconds;

    /// Returns null if the template is missing.
    static VisitorConfirmView* ShowWindow();

    void InitView() override;
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) override;

    /// Gives this copy of the view up: the next ShowWindow makes a new one.
    void OnClick_Register();
    void OnClick_Close();

private:
    Zorvan::Ptr<Zorvan::AnyLabel> txGuest;
    Zorvan::Ptr<Zorvan::Button> VerifyRealNameBtn, CloseBtn;
    Zorvan::RoutineHandle counting;

    Zorvan::Routine CountDown();
};

} // namespace OstraRealName::UI
