/*
 * Runs the form that changes the email address of an account. ShowView fills in the current
 * address from the account state, the send button requests a code for the new address, and the
 * confirm button sends the new address, password and code in one request. HideView clears what the
 * player has typed, so the next opening starts empty.
 */
#include "service/accounts/screens/ChangeEmailView.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/texts/Localization.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

void ChangeEmailView::InitView() {
    BindText(GetNode(), "Title/Text", "cloudsave/change_email");
    BindButton(GetNode(), "Title/ExitBtn", &ChangeEmailView::ClickExitBtn);
    const Node& content = *FindWidget(GetNode(), "EmailLoginRegisteContent/Content");
    EmailInputField = BindField(content, "EmailInputField", "cloudsave/currect_email");
    NewEmailInputField = BindField(content, "NewEmailInputField", "cloudsave/new_email");
    FindWidget(content, "NewEmailInputField/DiffImage")->SetActive(false);
    VerificationCodeInputField =
        BindField(content, "VerificationCodeContent/VerificationCodeInputField", "cloudsave/enter_verification_code");
    BindSendButton(content, "VerificationCodeContent/SendVerificationCodeBtn", VerificationCodeInputField);
    PasswordInputField = BindField(content, "PasswordInputField", "cloudsave/password");
    BindButton(content, "ChangeEmailBtn", &ChangeEmailView::ClickChangeEmailBtn, "cloudsave/change_email");
    CodeEntryView::InitView();
}

void ChangeEmailView::ShowView(const ViewArguments& objects) {
    // The fields used below are null until InitView has run, and this may be the first time that
    // the form is shown.
    EnsureInitView();
    const std::string& email = AccountStateManager::Instance->State.User.Email;
    EmailInputField->SetText(email);
    // An account may have no email address yet. The field for the current address is then hidden
    // instead of being shown empty.
    SetShown(EmailInputField, !email.empty());
    CodeEntryView::ShowView(objects);
}

void ChangeEmailView::HideView(const ViewArguments& objects) {
    CodeEntryView::HideView(objects);
    // EmailInputField is left out, because ShowView overwrites it at each opening.
    ClearFields({NewEmailInputField, PasswordInputField, VerificationCodeInputField});
    // Forgets the request, so that one that is still running doesn't block the confirm button when
    // the form is opened again.
    change.reset();
}

void ChangeEmailView::ClickExitBtn() {
    HideView();
    ReturnToInformationView();
}

Zorvan::Task<> ChangeEmailView::ClickSendSmsBtn() {
    const std::string email = NewEmailInputField->GetText();
    // Without the check for an empty address, an account that has no address would compare "" with
    // "" and get the message about an address in use.
    if (!email.empty() && email == AccountStateManager::Instance->State.User.Email)
        ShowToast(Localize::Translate("cloudsave/email_already_in_use", "请修改不同的邮箱"), 4);
    else
        co_await AccountSdkController::SendEmailCode(email);
}

Zorvan::Task<> ChangeEmailView::ClickChangeEmailBtn() {
    if (change && !change->IsFinished()) co_return;
    const Ptr<ChangeEmailView> self = this;
    const Zorvan::Task<Outcome> request = AccountSdkController::EmailChangeAccount(
        NewEmailInputField->GetText(), PasswordInputField->GetText(), VerificationCodeInputField->GetText());
    // Stored before the wait begins, so that a second click finds the running request and returns
    // early.
    change = request;
    // Waits on the local copy, because HideView may reset the member or the view may be destroyed
    // in the meantime.
    const Outcome outcome = co_await request;
    // LogOutcome is static, so the result is logged even if the view no longer exists.
    LogOutcome("ClickChangeEmailBtn", outcome.ok);
    if (self && outcome.ok) HideView();
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
