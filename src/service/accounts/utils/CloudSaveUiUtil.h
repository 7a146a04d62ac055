#pragma once

#include <string>

#include "service/accounts/utils/CommonUiUtil.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Sprite;
} // namespace Zorvan

namespace Quorlimend::Services::Accounts::Utils {

/// Hooks with which the account code opens screens without depending on them, and helpers for labels and for buttons
/// that send a verification code.
class CloudSaveUiUtil {
public:
    using Action = CommonUiUtil::Action;
    template<class... Arguments> using Hook = CommonUiUtil::Hook<Arguments...>;

    /// Adds an account to the list of used accounts. The game never raises this.
    static inline Hook<const std::string&> AddAccountViewAction;
    /// Opens the form for adding a phone number. The argument is called when the player closes the form.
    static inline Hook<const Action&> OpenBindPhoneViewAction;
    /// Fills the account into the registration form.
    static inline Hook<const std::string&> SetRegisteViewAccountAction;
    static inline Hook<> OpenLoginViewAction; ///< Opens the login form. The game never raises this.
    static inline Hook<> PasswordDiffAction;  ///< Raised when a player has typed two different passwords.
    static inline Hook<Zorvan::AnyLabel*, const std::string&> AddLocalizeAction;

    static void OnOpenBindPhoneViewAction(const Action& callback);
    static void OnSetRegisteViewAccountAction(const std::string& account);
    static void OnPasswordDiffAction();
    /// Makes the label show the text that has the key `term`, and updates the label when the language changes.
    static void AddLocalize(Zorvan::AnyLabel* text, const std::string& term);

    /// Disables the button for the given seconds of game time and shows a countdown. If showIntervalText is null, the
    /// countdown is on the button itself. The sprites are pictures for the enabled and the disabled button, and may be
    /// null.
    static void ShowIntervalBtnText(float seconds, Zorvan::Button* SendSMSCodeBtn,
                                    Zorvan::AnyLabel* showIntervalText = nullptr,
                                    Zorvan::Sprite* ShowSendSmsSprite = nullptr,
                                    Zorvan::Sprite* HideSendSmsSprite = nullptr);
};

} // namespace Quorlimend::Services::Accounts::Utils
