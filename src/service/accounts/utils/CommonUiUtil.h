#pragma once

#include <functional>
#include <string>

#include "service/common/CommonUiUtil.h"

namespace Quorlimend::Services::Accounts::Utils {

/// What the account flows ask of the screens: loading windows, dialogs and toasts. AccountSdk binds the hooks to the
/// account view kit. A hook without a handler does nothing, and what a handler throws is logged and ends there.
class CommonUiUtil {
    using Shared = Quorlimend::UI::CommonUiUtil;

public:
    /// The node under which something is shown.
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
    /// The host may set it; while it is empty, no web page opens.
    static inline std::function<void(const std::string&)> OpenUrlAction;
    /// Takes an action to run when the player comes back to the game.
    static inline Hook<const Action&> FocusCheckAction;

    /// The window closes by itself after so many seconds.
    static void ShowLoadingWindow(Owner owner, float destoryTime, const std::string& extra);
    static void HideLoadingWindow(Owner owner);
    /// Either action may be empty.
    static void ShowDialogWindow(Owner owner, const std::string& title, const std::string& content,
                                 const Action& onConfirm, const Action& onCancel, DialogOption hideConfirmOrCancel);
    /// Shows two buttons with the given labels.
    static void ShowDialogWindow(Owner owner, const std::string& title, const std::string& content,
                                 const Button& btnStr2OnConfirm, const Button& btnStr2OnCancel);
    static void ShowMsg(Owner owner, const std::string& msg, float seconds);
    /// Starts the countdown until another code can be asked for.
    static void SetWaitSmsText(float waitSeconds);
    static void OpenUlr(const std::string& url);
};

} // namespace Quorlimend::Services::Accounts::Utils
