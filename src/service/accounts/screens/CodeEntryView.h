#pragma once

#include "service/accounts/screens/AccountView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The base class of forms with a button that sends a verification code. After a code was sent, the buttons of all
/// these forms show a countdown until the next code can be sent.
class CodeEntryView : public AccountView {
    ZORVAN_CLASS(CodeEntryView, AccountView)
public:
    Ptr<Zorvan::Button> SendSmsBtn;

    /// Disables the button that sends a code, and shows a countdown of this many seconds.
    void ShowSmsIntervalText(float seconds);

protected:
    /// Finds the button that sends a verification code. path is the button's path below parent. If a countdown is still
    /// running, the button shows the countdown. Once a code was sent, the player can type it into codeField at once.
    void BindSendButton(const Node& parent, std::string_view path, InputField* codeField);
    virtual Zorvan::Task<> ClickSendSmsBtn() = 0;

private:
    Ptr<Zorvan::Sprite> NormalSprite, HideSprite;
    Ptr<InputField> CodeField;

    void OnCodeSent(float seconds);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
