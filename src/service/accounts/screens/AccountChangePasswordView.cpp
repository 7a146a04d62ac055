/*
 * Lets the player set a new password and then moves on to the next screen. InitView binds the
 * widgets, ShowView can fill in an account, and the confirm button passes the account, both
 * passwords and the code to AccountSdkController, which carries out the change. A successful
 * outcome closes the form through Leave, as does the exit button. Leave picks the next screen by
 * whether somebody is logged in.
 */
#include "service/accounts/screens/AccountChangePasswordView.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/screens/PasswordFields.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/RegexUtil.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

void AccountChangePasswordView::InitView() {
    BindText(GetNode(), "Title/Text", "cloudsave/reset_password");
    BindButton(GetNode(), "Title/ExitBtn", &AccountChangePasswordView::ClickExitBtn);
    const Node& content = *FindWidget(GetNode(), "Content");

    // Without phone logins no listener is added, so typing neither changes AccountType nor shows
    // the row for the code.
    const bool takesPhone = AccountStateManager::Instance->AcceptLoginType(UniversalSdkType::Phone);
    AccountInputField =
        BindField(content, "AccountInputField", takesPhone ? "cloudsave/cell_number_or_email" : "cloudsave/email");
    if (takesPhone) AccountInputField->onValueChanged.AddListener(this, &AccountChangePasswordView::AccountValueChange);

    SendSmsContentGa = FindWidget(content, "SendSmsContent");
    SendSmsContentGa->SetActive(false);
    SendSmsInputField = BindCodeField(*SendSmsContentGa, "SmsInputField");
    BindSendButton(*SendSmsContentGa, "SendSmsBtn", SendSmsInputField);

    const Node& passwordRow = *FindWidget(content, "PasswordContent");
    PasswordInputField = BindField(passwordRow, "PasswordInputField", "cloudsave/password");
    ConfirmPasswordInputField = BindField(content, "ConfirmPasswordInputField", "cloudsave/re_enter_password");
    passwords = PasswordFields::Bind({PasswordInputField, ConfirmPasswordInputField}, passwordRow);
    Listen(Utils::CloudSaveUiUtil::PasswordDiffAction, &AccountChangePasswordView::PasswordDiffAction);

    BindButton(content, "ConfirmChangePasswordBtn", &AccountChangePasswordView::ClickConfirmChangePasswordBtn,
               "cloudsave/reset_password");
    CodeEntryView::InitView();
}

void AccountChangePasswordView::ShowView(const ViewArguments& objects) {
    EnsureInitView();
    const std::string account = OstraCommon::UI::FindArgument<std::string>(objects, 0).value_or("");
    // The account field takes the focus only if the caller passed no account that could be filled
    // in.
    AccountInputField->autoFocus = account.empty();
    CodeEntryView::ShowView(objects);
    AccountInputField->SetText(account);
    // While somebody is logged in, the form is tied to the account that was passed in and can't be
    // pointed at another one.
    AccountInputField->isReadOnly = AccountStateManager::Instance->HasLoggedIn();
}

void AccountChangePasswordView::HideView(const ViewArguments& objects) {
    CodeEntryView::HideView(objects);
    ClearFields({AccountInputField, SendSmsInputField});
    passwords->Clear();
}

void AccountChangePasswordView::AccountValueChange(const std::string& value) {
    using DuveRed::Config::LoginType;
    if (Utils::RegexUtil::IsPhoneNumber(value))
        AccountType = LoginType::Phone;
    else
        AccountType = Utils::RegexUtil::IsEmail(value) ? LoginType::Email : LoginType::Unknown;
    SendSmsContentGa->SetActive(AccountType == LoginType::Phone);
}

void AccountChangePasswordView::PasswordDiffAction() {
    // The action is shared, so it can also arrive while this form is hidden.
    if (Active) passwords->MarkDifferent();
}

Zorvan::Task<> AccountChangePasswordView::ClickSendSmsBtn() {
    co_await AccountSdkController::SendSmsCode(AccountInputField->GetText());
}

Zorvan::Task<> AccountChangePasswordView::ClickConfirmChangePasswordBtn() {
    const Ptr<AccountChangePasswordView> self = this;
    const std::string account = AccountInputField->GetText();
    const Outcome outcome = co_await AccountSdkController::CommonChangePassword(
        account, PasswordInputField->GetText(), ConfirmPasswordInputField->GetText(), SendSmsInputField->GetText());
    // During the wait the view can be destroyed or closed by the player. Leaving then would open a
    // second screen on top of wherever the player has gone.
    if (self && Active && outcome.ok) Leave(account);
}

void AccountChangePasswordView::Leave(const std::string& account) {
    HideView();
    if (AccountStateManager::Instance->HasLoggedIn())
        ReturnToInformationView();
    else
        Broadcast(NewUIEventEnum::OpenLoginView, account);
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
