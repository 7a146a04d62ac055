#pragma once

#include <cstdint>
#include <string>

#include "engine/tasks/Task.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/common/Multicast.h"
#include "service/ui/BaseUIView.h"
#include "service/ui/LongTouch.h"

namespace OstraRealName::UI {

/// Shows players how they are registered, and minors what they have played today and spent this month. Where the rules
/// allow it, the text hides two aids for support: many quick clicks fetch the record again, a long press clears it.
class AdditionInfoView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(AdditionInfoView, OstraCommon::UI::BaseUIView)
public:
    /// The quick clicks are counted under this tag.
    static constexpr const char* ForceFetchRealNameDataTag = "ForceFetchRealNameData";

    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;
    static inline bool IsShowing = false;

    /// Seconds between two refreshes while the view is shown.
    std::uint16_t RefleshUIInterval = 30;
    /// Who has opened the view. It is passed on to the form.
    std::string calledFrom;

    /// Returns null if the template is missing.
    static AdditionInfoView* ShowInfo(const std::string& calledFrom);
    static void HideInfo();
    /// Shows the view if it is hidden, and hides it if it is shown.
    static void Toggle(const std::string& calledFrom);

    void InitView() override;
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void OnFrame() override;
    void RefleshData();

private:
    Zorvan::Ptr<Zorvan::Button> DescribeBgBtn, ReVerifyRealNameBtn, ExitBtn;
    Zorvan::Ptr<Zorvan::AnyLabel> DecribeText;
    Zorvan::Ptr<OstraCommon::UI::LongTouch> LongTouch;
    /// Seconds since the last automatic refresh.
    float time = 0;

    void ReVerify();
    void CountQuickClick();
    Zorvan::Task<> FetchRecord();
    void ClearRecord();
};

} // namespace OstraRealName::UI
