#pragma once

#include "service/accounts/screens/AccountView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

class AccountDropdown;
class ConsentBox;
class PasswordFields;

/// The base class of the two login forms, AccountLoginView and EmailLoginRegisteView. The game's configuration decides
/// which of the two is used.
class LoginViewBase : public AccountView {
    ZORVAN_CLASS(LoginViewBase, AccountView)
public:
    Ptr<InputField> AccountInputField, PasswordInputField;
    Ptr<Zorvan::Button> ExitBtn, LoginBtn, GotoChangePasswordBtn;
    Ptr<AccountDropdown> accountDropdown;

    void SetAccount(const std::string& account) { AccountInputField->SetText(account); }
    void AddUsedAccounts(const std::string& account);

    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

protected:
    Ptr<PasswordFields> password;
    Ptr<ConsentBox> consent;

    /// Lets a form with this account field start with the cursor in the field for the password, unless the account is
    /// still missing. Both fields need "autoFocus": true in the content.
    static void StartInPasswordWhenFilled(InputField& account);
    /// Finds the close button. Hides the button if the game can't be played without a login.
    void BindExitButton();
    /// Prepares the input fields. Called each time the view is shown.
    virtual void InitInputField() = 0;
    virtual void ClickExitBtn() = 0;
    /// Logs in with the account and the password that the player has entered. Returns false if the login fails, or if
    /// the player has not accepted the privacy policy.
    Zorvan::Task<bool> LogIn();
    void ClickGotoChangePasswordBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
