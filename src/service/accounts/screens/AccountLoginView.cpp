/*
 * Builds and drives the login form for a phone number or, where the account rules allow it, an
 * email address. InitView looks up the widgets by path, attaches the click handlers and then hands
 * over to LoginViewBase. A successful login hides the form. The link to the registration hides it
 * too, and then broadcasts an event that AccountSdkUIFacade answers by showing the registration
 * form.
 */
#include "service/accounts/screens/AccountLoginView.h"

#include "service/accounts/screens/AccountDropdown.h"
#include "service/accounts/screens/ConsentBox.h"
#include "service/accounts/screens/PasswordFields.h"
#include "service/accounts/state/AccountStateManager.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

namespace {

/// Returns the key of the text for the account field, such as "phone number or email". Returns null if the game accepts
/// no new accounts.
const char* FindAccountKindsKey(const AccountStateManager& manager) {
    const bool takesEmail = manager.AcceptRegisterType(UniversalSdkType::Email);
    if (manager.AcceptRegisterType(UniversalSdkType::Phone))
        return takesEmail ? "cloudsave/cell_number_or_email" : "cloudsave/cell_number";
    return takesEmail ? "cloudsave/email" : nullptr;
}

} // namespace

void AccountLoginView::InitView() {
    const AccountStateManager& manager = *AccountStateManager::Instance;
    BindText(GetNode(), "Title/Text", "cloudsave/account_login");
    BindExitButton();
    Node& content = *FindWidget(GetNode(), "AccountLoginContent");

    const Node& accountRow = *FindWidget(content, "AccountContent");
    // The key is null if the game accepts no new accounts. BindField then leaves the placeholder
    // untouched.
    AccountInputField = BindField(accountRow, "AccountInputField", FindAccountKindsKey(manager));
    accountDropdown = AccountDropdown::Bind(accountRow, AccountInputField);
    // Exactly one of the two images is active, depending on whether an email address is accepted
    // for the login.
    const bool takesEmail = manager.AcceptLoginType(UniversalSdkType::Email);
    FindWidget(accountRow, "AccountInputField/Image")->SetActive(takesEmail);
    FindWidget(accountRow, "AccountInputField/PhoneOnlyImage")->SetActive(!takesEmail);

    const Node& passwordRow = *FindWidget(content, "PasswordContent");
    PasswordInputField = BindField(passwordRow, "PasswordInputField", "cloudsave/enter_password");
    password = PasswordFields::Bind({PasswordInputField}, FindWidget<Zorvan::Button>(passwordRow, "PasswordSeeBtn"),
                                    FindWidget<Zorvan::Button>(passwordRow, "PasswordNotSeeBtn"));

    consent = ConsentBox::Bind(content, content);
    LoginBtn = BindButton(content, "LoginBtn", &AccountLoginView::ClickLoginBtn, "cloudsave/login");
    BindButton(content, "SundryContent/GotoPhoneRegisteViewBtn", &AccountLoginView::ClickGotoPhoneRegisteViewBtn,
               "cloudsave/cell_number_fast_registe");
    GotoChangePasswordBtn = BindButton(content, "SundryContent/GotoChangePasswordViewBtn",
                                       &AccountLoginView::ClickGotoChangePasswordBtn, "cloudsave/forget_password");
    LoginViewBase::InitView();
}

void AccountLoginView::InitInputField() {
    // Text that is already in the field is kept. The dropdown's first value only fills an empty
    // field.
    if (AccountInputField->GetText().empty()) accountDropdown->InvokeFirstValue();
}

Zorvan::Task<> AccountLoginView::ClickLoginBtn() {
    // The view may be destroyed while the login is running. The Ptr then tests as false, and
    // HideView isn't called on a dead object.
    const Ptr<AccountLoginView> self = this;
    const bool isLoggedIn = co_await LogIn();
    if (self && isLoggedIn) HideView();
}

void AccountLoginView::ClickGotoPhoneRegisteViewBtn() {
    // If the registration is closed, the player has already seen the reason in a toast, and the
    // login form stays open.
    if (!CheckRegistrationOpen()) return;
    HideView();
    Broadcast(NewUIEventEnum::OpenPhoneRegisteView);
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
