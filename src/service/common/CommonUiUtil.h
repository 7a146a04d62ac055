#pragma once

#include <functional>
#include <string>
#include <utility>

#include "engine/core/Object.h"
#include "service/common/Multicast.h"

namespace Quorlimend::UI {

/// Lets the service layer show loading indicators, dialogs, messages and web pages on the game's screens. The game adds
/// handlers to the hooks, such as ShowMsgAction. The services call functions such as ShowMsg, which run these handlers.
///
/// A hook without handlers does nothing, and exceptions from handlers are only logged. The parameter t is the UI
/// element under which something is shown. Handlers run on the calling thread, so services must call the functions on
/// the main thread.
class CommonUiUtil {
public:
    using Owner = Zorvan::Object*;
    using Action = std::function<void()>;
    /// A button of a dialog: its text, and the action that runs when the player presses it.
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

    // The hooks below can rewrite a text before it is shown. Each handler gets the original text, and the text from the
    // last handler is shown.

    static inline Hook<std::string&> FixMsgTextEvent;
    static inline Hook<std::string&> FixDialogTextEvent;
    static inline Hook<std::string&> FixNewDialogTextEvent;

    /// Shows a loading indicator, which disappears after destoryTime seconds.
    static void ShowLoadingWindow(Owner t, float destoryTime, const std::string& extra);
    static void HideLoadingWindow(Owner t);
    static void ShowDialogWindow(Owner t, const std::string& title, const std::string& content, const Action& onConfirm,
                                 const Action& onCancel, DialogOption hideConfirmOrCancel);
    static void ShowNewDialogWindow(Owner t, const std::string& title, const std::string& content,
                                    const Button& btnStr2OnConfirm, const Button& btnStr2OnCancel,
                                    DialogOption hideConfirmOrCancel);
    static void ShowMsg(Owner t, const std::string& msg, float seconds);
    /// Shows how many seconds the player must wait before asking for another text message with a code.
    static void SetWaitSmsText(float waitSeconds);
    static void OpenUlr(const std::string& url);
    /// Runs the action when the player returns to the game's window.
    static void AddFocusCheckAction(const Action& action);
    static void OnApplicationQuit();
    static void OnOpenScene(const std::string& sceneName);
};

} // namespace Quorlimend::UI
