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

/// Shows players their verified identity, and minors also how long they have played today and what they have spent this
/// month.
///
/// If RealNameConfig allows this, there are two hidden functions for support: many quick clicks on the text fetch the
/// player's record again, and a long press deletes the record.
class AdditionInfoView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(AdditionInfoView, OstraCommon::UI::BaseUIView)
public:
    /// The tag under which FrequentCheckUtil counts the quick clicks.
    static constexpr const char* ForceFetchRealNameDataTag = "ForceFetchRealNameData";

    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;
    static inline bool IsShowing = false;

    /// The seconds between two updates of the text while the view is open.
    std::uint16_t RefleshUIInterval = 30;
    /// Says who has opened the view, for the log and for the form for personal details.
    std::string calledFrom;

    /// Opens the view. Returns null if the template is missing.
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
    /// Seconds since the text of this view was last updated.
    float time = 0;

    void ReVerify();
    void CountQuickClick();
    Zorvan::Task<> FetchRecord();
    void ClearRecord();
};

} // namespace OstraRealName::UI
