#pragma once

#include "service/accounts/screens/CodeEntryView.h"
#include "service/config/UniversalSdkType.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

class PasswordFields;

/// The form in which players set a new password, even if they have forgotten the old one. They confirm the change with
/// a code from a text message, or with a link in an email.
class AccountChangePasswordView final : public CodeEntryView {
    ZORVAN_CLASS(AccountChangePasswordView, CodeEntryView)
public:
    /// The kind of account that the player has typed into the form. Always Unknown if players can't log in with a phone
    /// number.
    DuveRed::Config::LoginType AccountType = DuveRed::Config::LoginType::Unknown;

    void InitView() override;
    /// Shows the form. The first element of objects can be an account as a std::string, which is then filled in.
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    Ptr<Node> SendSmsContentGa;
    Ptr<InputField> AccountInputField, SendSmsInputField, PasswordInputField, ConfirmPasswordInputField;
    Ptr<PasswordFields> passwords;

    /// Called when the player changes the account field. Shows the field for the code only if value is a phone number.
    void AccountValueChange(const std::string& value);
    void PasswordDiffAction();
    void ClickExitBtn() { Leave(""); }
    Zorvan::Task<> ClickSendSmsBtn() override;
    Zorvan::Task<> ClickConfirmChangePasswordBtn();
    /// Closes the form and returns to the player's account data. If nobody is logged in, opens the login form instead
    /// and fills in this account.
    void Leave(const std::string& account);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
