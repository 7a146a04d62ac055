#pragma once

#include "service/accounts/screens/CodeEntryView.h"
#include "service/config/UniversalSdkType.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

class PasswordFields;

/// Sets a new password, for a player who has forgotten it or for one who is logged in. A phone number confirms it with
/// a code, and an e-mail address with the link in a mail.
class AccountChangePasswordView final : public CodeEntryView {
    ZORVAN_CLASS(AccountChangePasswordView, CodeEntryView)
public:
    /// What the account field holds. It is worked out only where phone numbers can log in.
    DuveRed::Config::LoginType AccountType = DuveRed::Config::LoginType::Unknown;

    void InitView() override;
    /// The first argument is the account, as a text.
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    Ptr<Node> SendSmsContentGa;
    Ptr<InputField> AccountInputField, SendSmsInputField, PasswordInputField, ConfirmPasswordInputField;
    Ptr<PasswordFields> passwords;

    /// Shows the row of the code while the account is a phone number.
    void AccountValueChange(const std::string& value);
    void PasswordDiffAction();
    void ClickExitBtn() { Leave(""); }
    Zorvan::Task<> ClickSendSmsBtn() override;
    Zorvan::Task<> ClickConfirmChangePasswordBtn();
    /// Returns to the account view, or without a login to the login view with this account filled in.
    void Leave(const std::string& account);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
