#pragma once

#include <string>

#include "engine/core/Event.h"
#include "service/common/SceneSingleton.h"
#include "service/ui/DialogForm.h"

namespace OstraCommon::UI {

/// Shows the loading indicators, dialogs and messages that services request through the hooks of CommonUiUtil. A
/// service can pass a node as the "owner" of a window. The window is then created below this node.
///
/// Also passes the back key to the ViewManager.
class OstraCommonUiAgent final : public Util::Singleton<OstraCommonUiAgent> {
    ZORVAN_CLASS(OstraCommonUiAgent, Util::Singleton<OstraCommonUiAgent>)
public:
    /// Actions that run once, when the player next returns to the game's window.
    Zorvan::CallbackList<> FocusActionList;

    void OnEnable() override { BindHooks(true); }
    void OnDisable() override { BindHooks(false); }
    void OnFocus(bool hasFocus) override;

private:
    using Owner = Zorvan::Object*;

    void BindHooks(bool isBound);

    void EventShowLoading(Owner owner, float destroyTime, const std::string& extra);
    void EventHideLoading(Owner owner);
    void EventShowDialog(Owner owner, const std::string& title, const std::string& content, const Action& onConfirm,
                         const Action& onCancel, DialogOption option);
    void EventShowNewDialog(Owner owner, const std::string& title, const std::string& content,
                            const LabeledAction& onConfirm, const LabeledAction& onCancel, DialogOption option);
    void EventShowMsg(Owner owner, const std::string& msg, float seconds);
    void EventOpenUrl(const std::string& url);
    void EventOpenScene(const std::string& sceneName);
    void EventApplicationQuit();
    void EventBack();
    void FoucusAction(const Action& action);
};

} // namespace OstraCommon::UI
