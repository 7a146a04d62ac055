#include "service/ui/OstraCommonUiAgent.h"

#include <utility>

#include "engine/platform/Platform.h"
#include "engine/ui/Keyboard.h"
#include "service/ui/UILoading.h"
#include "service/ui/UITempMsg.h"
#include "service/ui/UIWindowDialog.h"
#include "service/ui/ViewManager.h"

namespace OstraCommon::UI {

using namespace Zorvan;

void OstraCommonUiAgent::BindHooks(bool isBound) {
    using Hooks = Quorlimend::UI::CommonUiUtil;
    const auto bind = [&](auto& hook, auto handler) {
        if (isBound)
            hook.Add({this, handler});
        else
            hook.Remove({this, handler});
    };
    bind(Hooks::ShowLoadingAction, &OstraCommonUiAgent::EventShowLoading);
    bind(Hooks::HideLoadingAction, &OstraCommonUiAgent::EventHideLoading);
    bind(Hooks::ShowDialogAction, &OstraCommonUiAgent::EventShowDialog);
    bind(Hooks::ShowNewDialogAction, &OstraCommonUiAgent::EventShowNewDialog);
    bind(Hooks::ShowMsgAction, &OstraCommonUiAgent::EventShowMsg);
    bind(Hooks::OpenUrlAction, &OstraCommonUiAgent::EventOpenUrl);
    bind(Hooks::OpenScene, &OstraCommonUiAgent::EventOpenScene);
    bind(Hooks::ApplicationQuit, &OstraCommonUiAgent::EventApplicationQuit);
    bind(Hooks::FocusCheckAction, &OstraCommonUiAgent::FoucusAction);
    bind(Keyboard::onBack, &OstraCommonUiAgent::EventBack);
}

void OstraCommonUiAgent::EventShowLoading(Owner owner, float destroyTime, const std::string&) {
    if (!Scenes::IsQuitting()) UILoading::ShowLoadingWindow(Cast<Node>(owner), destroyTime);
}

void OstraCommonUiAgent::EventHideLoading(Owner owner) { UILoading::HideLoadingWindow(Cast<Node>(owner)); }

void OstraCommonUiAgent::EventShowDialog(Owner owner, const std::string& title, const std::string& content,
                                         const Action& onConfirm, const Action& onCancel, DialogOption option) {
    UIWindowDialog::ShowDialog(Cast<Node>(owner), title, content, onConfirm, onCancel, option);
}

void OstraCommonUiAgent::EventShowNewDialog(Owner owner, const std::string& title, const std::string& content,
                                            const LabeledAction& onConfirm, const LabeledAction& onCancel,
                                            DialogOption option) {
    UIWindowDialog::ShowNewDialog(Cast<Node>(owner), title, content, onConfirm, onCancel, option);
}

void OstraCommonUiAgent::EventShowMsg(Owner owner, const std::string& msg, float seconds) {
    if (!Scenes::IsQuitting()) UITempMsg::ShowTmpMsg(Cast<Node>(owner), msg, seconds);
}

void OstraCommonUiAgent::EventOpenUrl(const std::string& url) { OpenWebAddress(url); }

void OstraCommonUiAgent::EventOpenScene(const std::string& sceneName) { Scenes::Load(sceneName); }

void OstraCommonUiAgent::EventApplicationQuit() {
    if (Platform::Get().isEditor)
        Log::Info("quit game");
    else
        Scenes::Quit();
}

void OstraCommonUiAgent::FoucusAction(const Action& action) {
    if (action) FocusActionList.Add(action);
}

void OstraCommonUiAgent::EventBack() { ViewManager::RunNavigationEvent(NavigationEvent::Back); }

void OstraCommonUiAgent::OnFocus(bool hasFocus) {
    if (hasFocus) std::exchange(FocusActionList, {})();
}

} // namespace OstraCommon::UI
