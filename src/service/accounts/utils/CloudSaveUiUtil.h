#pragma once

#include <string>

#include "service/accounts/utils/CommonUiUtil.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Sprite;
} // namespace Zorvan

namespace Quorlimend::Services::Accounts::Utils {

/// What the flows ask of particular account views, and two services for all of them: translated labels and the
/// countdown on a button that sends a code.
class CloudSaveUiUtil {
public:
    using Action = CommonUiUtil::Action;
    template<class... Arguments> using Hook = CommonUiUtil::Hook<Arguments...>;

    static inline Hook<const std::string&> AddAccountViewAction;
    /// Takes an action to run when the view for binding a phone has closed.
    static inline Hook<const Action&> OpenBindPhoneViewAction;
    static inline Hook<const std::string&> SetRegisteViewAccountAction;
    static inline Hook<> OpenLoginViewAction;
    static inline Hook<> PasswordDiffAction;
    static inline Hook<Zorvan::AnyLabel*, const std::string&> AddLocalizeAction;

    static void OnOpenBindPhoneViewAction(const Action& callback);
    static void OnSetRegisteViewAccountAction(const std::string& account);
    static void OnPasswordDiffAction();
    /// Has the label show the text of the key, in whichever language is current.
    static void AddLocalize(Zorvan::AnyLabel* text, const std::string& term);

    /// Locks the button and counts the seconds down in game time, also while its view is hidden. Without a label of its
    /// own for the count, the button's label shows it. The sprites may be null.
    static void ShowIntervalBtnText(float seconds, Zorvan::Button* SendSMSCodeBtn,
                                    Zorvan::AnyLabel* showIntervalText = nullptr,
                                    Zorvan::Sprite* ShowSendSmsSprite = nullptr,
                                    Zorvan::Sprite* HideSendSmsSprite = nullptr);
};

} // namespace Quorlimend::Services::Accounts::Utils
