/*
 * Runs a panel whose agree button has no effect until a countdown has ended. ShowDelayConfirm
 * stores the texts, actions and delay, then activates the node. OnEnable sets _checkTime from the
 * delay and starts CountDown, which lowers it every second and rewrites the button's label. A
 * click hides the panel and invokes the matching event.
 */
#include "service/ui/DelayConfirm.h"

#include "engine/core/Describe.h"
#include "engine/core/Text.h"

namespace OstraCommon::UI {

using namespace Zorvan;

ZORVAN_FIELDS(DelayConfirm, NeedDealyTime, DelayTime, DefaultAgreeBtnString, DefaultDisAgreeBtnString, ContentText,
              ConfirmText, AgreeButton, DisagreeButton, afterAgreeClick, afterDisagreeClick);

namespace {

void SetButtonText(Button* button, const std::string& text) {
    if (auto* label = button ? button->GetNode().GetBelow<AnyLabel>() : nullptr) label->SetText(text);
}

void ReplaceListeners(Event<>& event, std::function<void()> action) {
    // Drops the action of an earlier question, which would otherwise run along with the new one.
    // An empty action leaves the event without listeners.
    event.RemoveAllListeners();
    if (action) event.AddListener(std::move(action));
}

} // namespace

void DelayConfirm::OnStart() {
    if (AgreeButton) AgreeButton->onClick.AddListener(this, &DelayConfirm::OnClickAgree);
    if (DisagreeButton) DisagreeButton->onClick.AddListener(this, &DelayConfirm::OnClickDisagree);
    SetButtonText(DisagreeButton, DefaultDisAgreeBtnString);
}

void DelayConfirm::OnEnable() {
    // Resets a countdown that was interrupted, since it must not block a panel without a countdown.
    _checkTime = NeedDealyTime ? DelayTime : 0;
    if (_checkTime > 0) StartRoutine(countdown, CountDown());
}

Routine DelayConfirm::CountDown() {
    // Shows the full count before the first wait. A DelayTime of 3 gives (3), (2) and (1) after
    // the button's text, then the text alone.
    UpdateTimeText();
    while (_checkTime > 0) {
        co_await RealSeconds(1);
        --_checkTime;
        UpdateTimeText();
    }
}

void DelayConfirm::UpdateTimeText() {
    SetButtonText(AgreeButton,
                  _checkTime > 0 ? Format("{0}({1})", DefaultAgreeBtnString, _checkTime) : DefaultAgreeBtnString);
}

void DelayConfirm::ShowDelayConfirm(const std::string& desc, const std::string& confirmContent,
                                    std::function<void()> agreeAction, std::function<void()> disagreeAction,
                                    int delaySeconds, const std::string& agreeBtnString,
                                    const std::string& disagreeBtnString) {
    // Must be set before the node is activated below, because OnEnable reads it.
    DelayTime = delaySeconds;
    if (ContentText) ContentText->SetText(desc);
    if (ConfirmText) ConfirmText->SetText(confirmContent);
    if (AgreeButton) ReplaceListeners(afterAgreeClick, std::move(agreeAction));
    if (DisagreeButton) ReplaceListeners(afterDisagreeClick, std::move(disagreeAction));
    DefaultAgreeBtnString = agreeBtnString;
    DefaultDisAgreeBtnString = disagreeBtnString;
    SetButtonText(AgreeButton, agreeBtnString);
    SetButtonText(DisagreeButton, disagreeBtnString);
    GetNode().SetActive(true);
}

void DelayConfirm::OnClickAgree() {
    // The countdown does not disable the button itself, so this check is what holds an early click
    // back.
    if (_checkTime > 0) return;
    GetNode().SetActive(false);
    afterAgreeClick.Invoke();
}

void DelayConfirm::OnClickDisagree() {
    // Declining does not wait for the countdown. The panel is hidden before the listeners run, so
    // it stays visible if one of them shows it again.
    GetNode().SetActive(false);
    afterDisagreeClick.Invoke();
}

} // namespace OstraCommon::UI
