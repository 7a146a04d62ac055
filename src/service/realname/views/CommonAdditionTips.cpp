/*
 * Shows messages to players who may not play or pay, and runs what follows when a button closes
 * them. AdditionPrompt holds the common course: Show sets the reason, ShowView fills in the text
 * and calls the hooks of the derived class, and a press on confirm or quit hides the message and
 * then calls Confirm. CommonAdditionTips may make the player leave or offer new details, while
 * CommonAdditionTipsWithOutRealName requests the server's time again.
 */
#include "service/realname/views/CommonAdditionTips.h"

#include "service/realname/RealNameSundry.h"
#include "service/realname/views/RealNameGuideView.h"
#include "service/realname/views/VerifyRealNameView.h"
#include "service/realname/views/ViewSteps.h"
#include "service/realname/views/VisitorConfirmView.h"

namespace OstraRealName::UI {

using namespace OstraCommon::UI;
using namespace Zorvan;

ZORVAN_REGISTER(CommonAdditionTips, CommonAdditionTipsWithOutRealName);

template<class Prompt> Prompt* AdditionPrompt::Show(const std::string& tips, bool fromPlayTimeAddition) {
    auto* prompt = OstraRealNameUiUtil::GetView<Prompt>();
    if (!prompt) return nullptr;
    // Must be set before ShowView, because ShowButtons reads it to choose the buttons.
    prompt->fromPlayTimeAddition = fromPlayTimeAddition;
    prompt->ShowView({tips});
    // Also returned if ShowView has only shown a toast, so a non-null result doesn't prove that
    // the message is open.
    return prompt;
}

void AdditionPrompt::InitView() {
    const Node& tip = *FindWidget(GetNode(), "panel/tip");
    TipText = FindWidget<AnyLabel>(tip, "desc/Text");
    ConfirmBtn = FindWidget<Button>(tip, "btn_group/btn_confirm");
    ChangeRealNameBtn = FindWidget<Button>(tip, "btn_group/btn_changeRealName");
    QuitBtn = FindWidget<Button>(tip, "btn_group/btn_quit");
    for (Button* button : {ConfirmBtn, QuitBtn})
        button->onClick.AddListener([this] {
            // Hides before Confirm runs. In the other order, a message that Confirm brought up
            // again would be closed at once.
            HideView();
            Confirm();
        });
    BaseUIView::InitView();
}

void AdditionPrompt::ShowView(const ViewArguments& objects) {
    const std::optional<std::string> tips = FindArgument<std::string>(objects, 0);
    if (OstraRealNameUiUtil::FindShownView<VerifyRealNameView>() ||
        OstraRealNameUiUtil::FindShownView<VisitorConfirmView>() ||
        OstraRealNameUiUtil::FindShownView<RealNameGuideView>()) {
        if (tips) ShowToast(*tips, 6);
        // Calls the base version, so that AfterHideView isn't announced for a message that doesn't
        // open. The prompt is also taken off the ViewManager, in case it was already open.
        BaseUIView::HideView();
        ViewManager::RemoveView(*this);
        return;
    }
    BaseUIView::ShowView(objects);
    TipText->SetText(tips.value_or(""));
    ShowButtons();
    // Comes after the text and the buttons are set, so that listeners find the finished message.
    AnnounceShown();
    ViewManager::PushView(*this);
}

void AdditionPrompt::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    AnnounceHidden();
    ViewManager::RemoveView(*this);
}

CommonAdditionTips* CommonAdditionTips::ShowTips(const std::string& tips, bool fromPlayTimeAddition) {
    return Show<CommonAdditionTips>(tips, fromPlayTimeAddition);
}

void CommonAdditionTips::InitView() {
    // Must run first, since it finds ChangeRealNameBtn.
    AdditionPrompt::InitView();
    ChangeRealNameBtn->onClick.AddListener(this, &CommonAdditionTips::ChangeRealName);
}

void CommonAdditionTips::ShowButtons() {
    // Exactly one of the two buttons is shown. A message about a purchase has no quit button,
    // whatever the configuration says.
    const bool quits = fromPlayTimeAddition && RealNameConfig::GetConfig().QuitsAtLimit();
    SetShown(QuitBtn, quits);
    SetShown(ConfirmBtn, !quits);
    RefreshVerifyButton(*ChangeRealNameBtn);
}

void CommonAdditionTips::Confirm() {
    if (fromPlayTimeAddition) LeaveIfForced();
}

void CommonAdditionTips::ChangeRealName() {
    HideView();
    EasyRealNameAgent::OfferVerification("Tips修改");
}

CommonAdditionTipsWithOutRealName* CommonAdditionTipsWithOutRealName::ShowTips(const std::string& tips,
                                                                               bool fromPlayTimeAddition) {
    return Show<CommonAdditionTipsWithOutRealName>(tips, fromPlayTimeAddition);
}

void CommonAdditionTipsWithOutRealName::ShowButtons() {
    const bool isForced = RealNameConfig::GetConfig().IsAdditionForceQuit;
    SetShown(ConfirmBtn, !isForced);
    SetShown(QuitBtn, isForced);
    SetShown(ChangeRealNameBtn, false);
    // Both buttons lead to Retry, so they get the same label, whichever of them is visible.
    for (const Button* button : {ConfirmBtn, QuitBtn})
        FindWidget<AnyLabel>(button->GetNode(), "Text")->SetText(Text("realname/retry", "重试"));
}

// Uses no member of the message, which is already hidden when this runs. Does nothing if play time
// isn't limited or strict mode is off, as the server's time isn't needed then.
Task<> CommonAdditionTipsWithOutRealName::Retry() {
    if (!RealNameConfig::GetConfig().LimitsPlayTime() || !Quorlimend::RealName::RealNameSundry::GetUseStricMode())
        co_return;
    CommonUiUtil::ShowLoadingWindow(EasyRealNameAgent::ShowLoadingTransformParent, 15, "");
    // Race does not throw, so the indicator is hidden even if the request fails.
    const auto request = EasyRealNameAgent::GetServerTime("Internal");
    co_await Race(request);
    CommonUiUtil::HideLoadingWindow(EasyRealNameAgent::ShowLoadingTransformParent);
}

} // namespace OstraRealName::UI
