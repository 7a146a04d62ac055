/*
 * Holds what the login forms share: the preparation at each opening, the login itself and the
 * clearing of the password. It doesn't look up the account field, the dropdown, the password group
 * or the consent box; a derived class has to set them before it calls InitView here. A login
 * starts either from ShowView, with the cached account and password, or from LogIn, with the
 * entered ones.
 */
#include "service/accounts/screens/LoginViewBase.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/screens/AccountDropdown.h"
#include "service/accounts/screens/ConsentBox.h"
#include "service/accounts/screens/PasswordFields.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/state/Distribution.h"
#include "service/core/QuorlimendServiceCore.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

void LoginViewBase::BindExitButton() {
    ExitBtn = BindButton(GetNode(), "Title/ExitBtn", &LoginViewBase::ClickExitBtn);
    SetShown(ExitBtn, AccountStateManager::Instance->State.View.Closable);
}

void LoginViewBase::AddUsedAccounts(const std::string& account) { accountDropdown->AddAccounts(account); }

void LoginViewBase::StartInPasswordWhenFilled(InputField& account) {
    account.onValueChanged.AddListener([&account](const std::string& text) { account.autoFocus = text.empty(); });
}

void LoginViewBase::InitView() {
    StartInPasswordWhenFilled(*AccountInputField);
    accountDropdown->Get<Zorvan::DropDown>()->onSelected.AddListener([this](int) { PasswordInputField->Focus(); });
    AccountView::InitView();
}

void LoginViewBase::ShowView(const ViewArguments& objects) {
    const AccountStateManager& manager = *AccountStateManager::Instance;
    AccountView::ShowView(objects);

    using namespace DuveRed::Config;
    const bool canReset = GetProfileField(manager.Config->Distro, &Profiles::Password).Editable == EditableKind::Always;
    SetShown(GotoChangePasswordBtn, canReset);
    LogOutcome("set GotoChangePasswordViewBtn status:", canReset);

    // The qualified call bypasses the overrides of HideView, so their clearing doesn't run. The
    // method goes on after it, so the fields are prepared and the automatic login can start
    // although the form is hidden.
    if (manager.OnlyLoginByOAuth() && !manager.HasLoggedIn()) AccountView::HideView();
    InitInputField();
    consent->Reset();

    const Core::SdkCache& cache = manager.Core->Cache;
    // Needs both cached values: an account without a password starts nothing, and the player has
    // to log in by hand. ShowView doesn't wait for the result.
    if (!manager.HasLoggedIn() && !cache.GetLastLoginSuccessAccount().empty() &&
        !cache.GetLastLoginSuccessPassword().empty())
        AccountSdkController::DefaultLogin().Forget();
}

void LoginViewBase::HideView(const ViewArguments& objects) {
    AccountView::HideView(objects);
    password->Clear();
}

Zorvan::Task<bool> LoginViewBase::LogIn() {
    if (!consent->Check()) co_return false;
    const Ptr<LoginViewBase> self = this;
    const Outcome outcome =
        co_await AccountSdkController::EmailOrPhoneLogin(AccountInputField->GetText(), PasswordInputField->GetText());
    LogOutcome("Login result is", outcome.ok);
    // Selecting the old text lets the next typed character replace the whole password.
    if (self && outcome.awaitsPassword) {
        PasswordInputField->Focus();
        PasswordInputField->SelectAll();
    }
    co_return outcome.ok;
}

void LoginViewBase::ClickGotoChangePasswordBtn() {
    HideView();
    // The account is read after the form was hidden. An override of HideView must therefore leave
    // AccountInputField filled, or the event would carry an empty text.
    Broadcast(NewUIEventEnum::OpenChangeAccountPasswordView, AccountInputField->GetText());
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
