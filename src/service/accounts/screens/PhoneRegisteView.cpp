/*
 * Registers an account with a phone number in two steps: a panel that sends and checks a code, and
 * a panel that sets the password. Once the code is accepted, the number and the code are kept in
 * the lastVerifySuccess fields, and the registration uses these instead of reading the first panel
 * again. Success adds the number to the used accounts, hides the form and asks for the login form.
 * Requests run as tasks, so their code checks after each wait whether it may still change the
 * form.
 */
#include "service/accounts/screens/PhoneRegisteView.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/screens/ConsentBox.h"
#include "service/accounts/screens/PasswordFields.h"
#include "service/accounts/texts/Localization.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/RegexUtil.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

void PhoneRegisteView::InitView() {
    BindText(GetNode(), "Title/Text", "cloudsave/registe");
    BindButton(GetNode(), "Title/ExitBtn", &PhoneRegisteView::ClickReturnBtn);
    Node& steps = *FindWidget(GetNode(), "TwoStepRegiste");
    steps.SetActive(true);
    BindFirstStep(steps);
    BindSecondStep(steps);
    Listen(Utils::CloudSaveUiUtil::SetRegisteViewAccountAction, &PhoneRegisteView::SetRegisteViewAccount);
    Listen(Utils::CloudSaveUiUtil::PasswordDiffAction, &PhoneRegisteView::PasswordDiffAction);
    CodeEntryView::InitView();
}

void PhoneRegisteView::BindFirstStep(Node& steps) {
    TwoStep1Tran = FindWidget(steps, "Step1");
    const Node& panel = *TwoStep1Tran;
    TwoStep1GuideText = FindWidget<AnyLabel>(panel, "StepText");
    TwoStep1PhoneNumberInputField = BindPhoneField(panel, "PhoneNumberInputField", "cloudsave/enter_your_cell_phone");
    TwoStep1SmsInputField = BindCodeField(panel, "SmsInputField");
    BindSendButton(panel, "SendSmsBtn", TwoStep1SmsInputField);
    consent = ConsentBox::Bind(panel, steps);
    BindButton(panel, "ConfirmSmsBtn", &PhoneRegisteView::ClickTwoStep1ConfirmSmsBtn, "cloudsave/verify_now");
}

void PhoneRegisteView::BindSecondStep(const Node& steps) {
    TwoStep2Tran = FindWidget(steps, "Step2");
    const Node& panel = *TwoStep2Tran;
    BindText(panel, "StepText", "cloudsave/input_phone_sms_password_step3");
    TwoStep2PasswordInputField = BindField(panel, "PasswordInputField", "cloudsave/enter_password");
    TwoStep2ConfirmPasswordInputField = BindField(panel, "ConfirmPasswordInputField", "cloudsave/re_enter_password");
    passwords = PasswordFields::Bind({TwoStep2PasswordInputField, TwoStep2ConfirmPasswordInputField}, panel);
    BindButton(panel, "SetPasswordBtn", &PhoneRegisteView::ClickTwoStep2SetPasswordBtn, "cloudsave/registe");
}

void PhoneRegisteView::ShowView(const ViewArguments& objects) {
    // The lines below use the consent box and the panels before the base class's ShowView is
    // called, so the widgets have to be bound by now.
    EnsureInitView();
    consent->Reset();
    SetStep(TwoStep::VerifyCellPhone);

    const bool isComplex = Utils::RegexUtil::WantsComplexPasswords();
    // Set at each opening and not in InitView, so that the hint matches the password rule that
    // applies at that time.
    BindText(*TwoStep2Tran, "GuideText",
             isComplex ? "account/password_special_invalid" : "account/password_len_invalid");

    // The suggestion is used once. Without one, the field is left as it is, which after a HideView
    // means empty.
    if (!suggestRegisteAccount.empty())
        TwoStep1PhoneNumberInputField->SetText(std::exchange(suggestRegisteAccount, ""));
    // Puts the emphasis back on the first part of the guide, since ClickSendSmsBtn moves it to the
    // second part after a code was sent.
    TwoStep1GuideText->SetText(
        Localize::Translate("cloudsave/input_phone_sms_password_step1",
                            "<b><color=#F57884>1.输入手机号</color></b>>2.输入验证码>3.设置密码"));
    CodeEntryView::ShowView(objects);
}

void PhoneRegisteView::HideView(const ViewArguments& objects) {
    CodeEntryView::HideView(objects);
    ClearFields({TwoStep1PhoneNumberInputField, TwoStep1SmsInputField});
    passwords->Clear();
    lastVerifySuccessPhoneNumber.clear();
}

void PhoneRegisteView::SetStep(TwoStep step) {
    // CloseStep has no panel. It leaves the form, and the empty text means that no account is
    // filled in at the login. For the other two steps, the comparisons show one panel and hide the
    // other.
    if (step == TwoStep::CloseStep) {
        HideView();
        Broadcast(NewUIEventEnum::OpenLoginView, "");
    } else if (step == TwoStep::VerifyCellPhone || step == TwoStep::SetPassword) {
        TwoStep1Tran->SetActive(step == TwoStep::VerifyCellPhone);
        TwoStep2Tran->SetActive(step == TwoStep::SetPassword);
    }
}

void PhoneRegisteView::SetRegisteViewAccount(const std::string& account) {
    // EmailLoginRegisteView listens to the same action, so the account may be something other than
    // a phone number. Such an account is ignored, and an earlier suggestion stays.
    if (Utils::RegexUtil::IsPhoneNumber(account)) suggestRegisteAccount = account;
}

Zorvan::Task<> PhoneRegisteView::ClickSendSmsBtn() {
    // A player who can't register gets no reminder of the check box, because the second test is
    // then skipped.
    if (!CheckRegistrationOpen() || !consent->Check()) co_return;
    const Ptr<PhoneRegisteView> self = this;
    // The countdown isn't started here. CodeEntryView starts it when it is told that a code was
    // sent.
    const Outcome outcome = co_await AccountSdkController::SendSmsCode(TwoStep1PhoneNumberInputField->GetText());
    LogOutcome("ClickTwoStep1SendSmsBtn result is", outcome.ok);
    if (!self || !outcome.ok) co_return;
    TwoStep1GuideText->SetText(
        Localize::Translate("cloudsave/input_phone_sms_password_step2",
                            "1.输入手机号><b><color=#F57884>2.输入验证码</color></b>>3.设置密码"));
}

Zorvan::Task<> PhoneRegisteView::ClickTwoStep1ConfirmSmsBtn() {
    if (!consent->Check()) co_return;
    const Ptr<PhoneRegisteView> self = this;
    // Copies of the texts, since the player can change the fields while the request is running.
    const std::string number = TwoStep1PhoneNumberInputField->GetText(), code = TwoStep1SmsInputField->GetText();
    const Outcome outcome = co_await AccountSdkController::VerifySmsCode(number, code);
    LogOutcome("ClickThreeStep2ConfirmSmsBtn result is", outcome.ok);
    // Active is tested as well, because the player may have closed the form during the request.
    // HideView has then already cleared the number, and going on would store it again and switch a
    // hidden form to the second step.
    if (!self || !Active || !outcome.ok) co_return;
    SetStep(TwoStep::SetPassword);
    lastVerifySuccessPhoneNumber = number;
    lastVerifySuccessVerificationCode = code;
}

Zorvan::Task<> PhoneRegisteView::ClickTwoStep2SetPasswordBtn() {
    const Ptr<PhoneRegisteView> self = this;
    // A copy, since HideView clears the member while the request may still be running, and the
    // number is needed for the event afterwards.
    const std::string number = lastVerifySuccessPhoneNumber;
    const Outcome outcome = co_await AccountSdkController::PhoneRegiste(number, lastVerifySuccessVerificationCode,
                                                                        TwoStep2PasswordInputField->GetText(),
                                                                        TwoStep2ConfirmPasswordInputField->GetText());
    LogOutcome("ClickTwoStep2SetPasswordBtn result is", outcome.ok);
    if (!outcome.ok) co_return;
    // The account now exists even if the player has closed the form, so it is added to the list in
    // either case. This comes before SetStep, so the request to add it goes out ahead of the one
    // for the login form.
    Broadcast(NewUIEventEnum::AddUseAccount, number);
    if (self && Active) SetStep(TwoStep::CloseStep);
}

void PhoneRegisteView::PasswordDiffAction() {
    // A hidden form must not react, since the passwords that differ may have been entered in
    // another form.
    if (Active) passwords->MarkDifferent();
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
