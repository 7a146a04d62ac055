/*
 * Passes requests from the services to the hooks that the game has filled. Each call runs inside
 * Guard, so an exception from a handler ends in the log and not in the service. Texts of messages
 * and dialogs first go through their Fix hook.
 */
#include "service/common/CommonUiUtil.h"

#include "service/common/CallGuarded.h"
#include "service/common/LogHelper.h"
#include "service/common/Rewrite.h"

namespace Quorlimend::UI {

namespace {

// The lambdas below may capture by reference, because CallGuarded runs them before it returns.
constexpr auto Guard = &Utils::CallGuarded<Log::LogHelper>;

} // namespace

void CommonUiUtil::ShowLoadingWindow(Owner t, float destoryTime, const std::string& extra) {
    Guard("ShowLoadingWindow", [&] { ShowLoadingAction(t, destoryTime, extra); });
}

void CommonUiUtil::HideLoadingWindow(Owner t) {
    Guard("HideLoadingWindow", [&] { HideLoadingAction(t); });
}

void CommonUiUtil::ShowDialogWindow(Owner t, const std::string& title, const std::string& content,
                                    const Action& onConfirm, const Action& onCancel, DialogOption hideConfirmOrCancel) {
    Guard("ShowDialogAction", [&] {
        // Rewrite runs inside the guard too, so if a rewriting handler throws, the error is logged
        // and no dialog appears. The title is passed on unchanged.
        ShowDialogAction(t, title, Utils::Rewrite(FixDialogTextEvent, content), onConfirm, onCancel,
                         hideConfirmOrCancel);
    });
}

void CommonUiUtil::ShowNewDialogWindow(Owner t, const std::string& title, const std::string& content,
                                       const Button& btnStr2OnConfirm, const Button& btnStr2OnCancel,
                                       DialogOption hideConfirmOrCancel) {
    Guard("ShowNewDialogWindow", [&] {
        ShowNewDialogAction(t, title, Utils::Rewrite(FixNewDialogTextEvent, content), btnStr2OnConfirm, btnStr2OnCancel,
                            hideConfirmOrCancel);
    });
}

void CommonUiUtil::ShowMsg(Owner t, const std::string& msg, float seconds) {
    Guard("ShowMsg", [&] { ShowMsgAction(t, Utils::Rewrite(FixMsgTextEvent, msg), seconds); });
}

void CommonUiUtil::SetWaitSmsText(float waitSeconds) {
    Guard("SetWaitSmsText", [&] { WaitSmsTextAction(waitSeconds); });
}

void CommonUiUtil::OpenUlr(const std::string& url) {
    Guard("OpenUlr", [&] { OpenUrlAction(url); });
}

void CommonUiUtil::AddFocusCheckAction(const Action& action) {
    // The guard covers only the handing over of the action. If a handler keeps the action and runs
    // it later, its exceptions are not caught here.
    Guard("AddFocusCheckAction", [&] { FocusCheckAction(action); });
}

void CommonUiUtil::OnApplicationQuit() {
    Guard("ApplicationQuit", [] { ApplicationQuit(); });
}

void CommonUiUtil::OnOpenScene(const std::string& sceneName) {
    Guard("OpenScene", [&] { OpenScene(sceneName); });
}

} // namespace Quorlimend::UI
