#pragma once

#include <functional>
#include <string>

#include "service/common/CommonUiUtil.h"

namespace Quorlimend::Services::Accounts::Utils {

/// Shows loading windows, dialogs and toasts for the account code. Each function raises a hook, and AccountSdk adds the
/// handlers that create the windows. Exceptions from handlers are only logged.
class CommonUiUtil {
    using Shared = Quorlimend::UI::CommonUiUtil;

public:
    /// The parent node of a window, dialog or toast.
    using Owner = Shared::Owner;
    using Action = Shared::Action;
    using Button = Shared::Button;
    using DialogOption = Shared::DialogOption;
    template<class... Arguments> using Hook = Shared::Hook<Arguments...>;

    static inline Hook<Owner, float, const std::string&> ShowLoadingAction;
    static inline Hook<Owner> HideLoadingAction;
    static inline Hook<Owner, const std::string&, const std::string&, const Action&, const Action&, DialogOption>
        ShowDialogAction;
    static inline Hook<Owner, const std::string&, const std::string&, const Button&, const Button&> ShowNewDialogAction;
    static inline Hook<Owner, const std::string&, float> ShowMsgAction;
    static inline Hook<float> WaitSmsTextAction;
    /// Opens a web page in the browser. OpenUlr calls this hook, and does nothing if it is not set.
    static inline std::function<void(const std::string&)> OpenUrlAction;
    /// Raise this hook to run a callback when the player next returns to the game's window. The game never raises this
    /// hook.
    static inline Hook<const Action&> FocusCheckAction;

    /// Shows a loading window, which closes itself after destoryTime seconds.
    static void ShowLoadingWindow(Owner owner, float destoryTime, const std::string& extra);
    static void HideLoadingWindow(Owner owner);
    /// Shows a dialog. onConfirm and onCancel may be null.
    static void ShowDialogWindow(Owner owner, const std::string& title, const std::string& content,
                                 const Action& onConfirm, const Action& onCancel, DialogOption hideConfirmOrCancel);
    /// Shows a dialog with two buttons. btnStr2OnConfirm and btnStr2OnCancel each hold a button's label and the
    /// function that the button calls.
    static void ShowDialogWindow(Owner owner, const std::string& title, const std::string& content,
                                 const Button& btnStr2OnConfirm, const Button& btnStr2OnCancel);
    static void ShowMsg(Owner owner, const std::string& msg, float seconds);
    /// Starts the countdown on the buttons that send a verification code. They are disabled for waitSeconds.
    static void SetWaitSmsText(float waitSeconds);
    static void OpenUlr(const std::string& url);
};

} // namespace Quorlimend::Services::Accounts::Utils
