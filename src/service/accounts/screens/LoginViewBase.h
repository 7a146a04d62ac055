#pragma once

#include "service/accounts/screens/AccountView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

class AccountDropdown;
class ConsentBox;
class PasswordFields;

/// What the two password logins share. The distribution decides which of them players get.
class LoginViewBase : public AccountView {
    ZORVAN_CLASS(LoginViewBase, AccountView)
public:
    Ptr<InputField> AccountInputField, PasswordInputField;
    Ptr<Zorvan::Button> ExitBtn, LoginBtn, GotoChangePasswordBtn;
    Ptr<AccountDropdown> accountDropdown;

    void SetAccount(const std::string& account) { AccountInputField->SetText(account); }
    void AddUsedAccounts(const std::string& account);

    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

protected:
    Ptr<PasswordFields> password;
    Ptr<ConsentBox> consent;

    /// Binds the title's close button, which is hidden where the distribution forces a login.
    void BindExitButton();
    /// Prepares the fields each time the view is shown.
    virtual void InitInputField() = 0;
    virtual void ClickExitBtn() = 0;
    /// Logs in with what the fields hold, unless consent is missing. The result tells whether that has succeeded.
    Zorvan::Task<bool> LogIn();
    void ClickGotoChangePasswordBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
