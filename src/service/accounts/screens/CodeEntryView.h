#pragma once

#include "service/accounts/screens/AccountView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// A view with a button that asks for a verification code. After a code was sent from any view, the buttons of all of
/// them count down until the next one may be asked for.
class CodeEntryView : public AccountView {
    ZORVAN_CLASS(CodeEntryView, AccountView)
public:
    Ptr<Zorvan::Button> SendSmsBtn;

    void ShowSmsIntervalText(float seconds);

protected:
    /// Binds the send button, and resumes a countdown that is running.
    void BindSendButton(const Node& parent, std::string_view path);
    virtual Zorvan::Task<> ClickSendSmsBtn() = 0;

private:
    Ptr<Zorvan::Sprite> NormalSprite, HideSprite;
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
