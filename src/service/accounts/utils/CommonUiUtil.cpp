/*
 * Lets the account code show loading windows, dialogs and messages without knowing the screens
 * behind them. Each function hands its arguments unchanged to a hook, inside CallGuarded. An
 * exception from a hook is logged under the given label, and the caller gets no sign that nothing
 * was shown.
 */
#include "service/accounts/utils/CommonUiUtil.h"

#include "service/accounts/utils/CallGuarded.h"

namespace Quorlimend::Services::Accounts::Utils {

void CommonUiUtil::ShowLoadingWindow(Owner owner, float destoryTime, const std::string& extra) {
    CallGuarded("ShowLoadingWindow", [&] { ShowLoadingAction(owner, destoryTime, extra); });
}

void CommonUiUtil::HideLoadingWindow(Owner owner) {
    CallGuarded("HideLoadingWindow", [&] { HideLoadingAction(owner); });
}

void CommonUiUtil::ShowDialogWindow(Owner owner, const std::string& title, const std::string& content,
                                    const Action& onConfirm, const Action& onCancel, DialogOption hideConfirmOrCancel) {
    CallGuarded("ShowDialogAction",
                [&] { ShowDialogAction(owner, title, content, onConfirm, onCancel, hideConfirmOrCancel); });
}

// The types of the last arguments choose the hook: two Button values lead to ShowNewDialogAction,
// two actions with a DialogOption to ShowDialogAction. The labels differ too, so the log tells the
// overloads apart.
void CommonUiUtil::ShowDialogWindow(Owner owner, const std::string& title, const std::string& content,
                                    const Button& btnStr2OnConfirm, const Button& btnStr2OnCancel) {
    CallGuarded("ShowNewDialogWindow",
                [&] { ShowNewDialogAction(owner, title, content, btnStr2OnConfirm, btnStr2OnCancel); });
}

void CommonUiUtil::ShowMsg(Owner owner, const std::string& msg, float seconds) {
    CallGuarded("ShowMsg", [&] { ShowMsgAction(owner, msg, seconds); });
}

void CommonUiUtil::SetWaitSmsText(float waitSeconds) {
    CallGuarded("SetWaitSmsText", [&] { WaitSmsTextAction(waitSeconds); });
}

void CommonUiUtil::OpenUlr(const std::string& url) {
    // Tests its hook first, so without one the call does nothing.
    if (OpenUrlAction) CallGuarded("OpenUlr", [&] { OpenUrlAction(url); });
}

} // namespace Quorlimend::Services::Accounts::Utils
