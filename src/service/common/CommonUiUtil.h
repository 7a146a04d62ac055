#pragma once

#include <functional>
#include <string>
#include <utility>

#include "engine/core/Object.h"
#include "service/common/Multicast.h"

namespace Quorlimend::UI {

/// What the service layer asks of the game's screens: loading indicators, dialogs, short messages, web pages. It has no
/// screens of its own; the game binds handlers to the hooks, and the services call the operations below. A hook without
/// a handler does nothing, and what a handler throws is logged and ends there.
///
/// The owner t names the element under which something is shown. Handlers run on the thread that asks, so services ask
/// on the main thread.
class CommonUiUtil {
public:
    using Owner = Zorvan::Object*;
    using Action = std::function<void()>;
    /// The text of a button and what it does.
    using Button = std::pair<std::string, Action>;
    template<class... Arguments> using Hook = Utils::Multicast<Arguments...>;

    /// Which buttons a dialog shows.
    enum class DialogOption { Both = 0, OnlyDisAgreeBtn = 1, OnlyAgreeBtn = 2 };

    static inline Hook<Owner, float, const std::string&> ShowLoadingAction;
    static inline Hook<Owner> HideLoadingAction;
    static inline Hook<Owner, const std::string&, const std::string&, const Action&, const Action&, DialogOption>
        ShowDialogAction;
    static inline Hook<Owner, const std::string&, const std::string&, const Button&, const Button&, DialogOption>
        ShowNewDialogAction;
    static inline Hook<Owner, const std::string&, float> ShowMsgAction;
    static inline Hook<float> WaitSmsTextAction;
    static inline Hook<const std::string&> OpenUrlAction;
    static inline Hook<const Action&> FocusCheckAction;
    static inline Hook<> ApplicationQuit;
    static inline Hook<const std::string&> OpenScene;

    // These rewrite a text in place before it is shown. Each handler starts from the original, and the last one counts.

    static inline Hook<std::string&> FixMsgTextEvent;
    static inline Hook<std::string&> FixDialogTextEvent;
    static inline Hook<std::string&> FixNewDialogTextEvent;

    /// The indicator goes by itself after some seconds.
    static void ShowLoadingWindow(Owner t, float destoryTime, const std::string& extra);
    static void HideLoadingWindow(Owner t);
    static void ShowDialogWindow(Owner t, const std::string& title, const std::string& content, const Action& onConfirm,
                                 const Action& onCancel, DialogOption hideConfirmOrCancel);
    static void ShowNewDialogWindow(Owner t, const std::string& title, const std::string& content,
                                    const Button& btnStr2OnConfirm, const Button& btnStr2OnCancel,
                                    DialogOption hideConfirmOrCancel);
    static void ShowMsg(Owner t, const std::string& msg, float seconds);
    /// Shows how long it takes until another code can be asked for.
    static void SetWaitSmsText(float waitSeconds);
    static void OpenUlr(const std::string& url);
    /// Runs the action when the player comes back to the game.
    static void AddFocusCheckAction(const Action& action);
    static void OnApplicationQuit();
    static void OnOpenScene(const std::string& sceneName);
};

} // namespace Quorlimend::UI
