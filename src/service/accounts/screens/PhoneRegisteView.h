#pragma once

#include "service/accounts/screens/CodeEntryView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

class ConsentBox;
class PasswordFields;

/// The form in which players register an account with a phone number. They first enter the code that was sent to the
/// phone, and then choose a password.
class PhoneRegisteView final : public CodeEntryView {
    ZORVAN_CLASS(PhoneRegisteView, CodeEntryView)
public:
    enum class TwoStep { CloseStep, VerifyCellPhone, SetPassword };

    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

    /// Shows this step of the registration. CloseStep closes the form and returns to the login form.
    void SetStep(TwoStep step);
    /// Sets the phone number that is filled in when the form is opened next. Does nothing if account is not a phone
    /// number.
    void SetRegisteViewAccount(const std::string& account);

private:
    Ptr<Node> TwoStep1Tran, TwoStep2Tran;
    Ptr<InputField> TwoStep1PhoneNumberInputField, TwoStep1SmsInputField;
    Ptr<AnyLabel> TwoStep1GuideText;
    Ptr<ConsentBox> consent;
    Ptr<InputField> TwoStep2PasswordInputField, TwoStep2ConfirmPasswordInputField;
    Ptr<PasswordFields> passwords;
    std::string suggestRegisteAccount;
    /// The phone number and the code that were accepted in the first step.
    std::string lastVerifySuccessPhoneNumber, lastVerifySuccessVerificationCode;

    void BindFirstStep(Node& steps);
    void BindSecondStep(const Node& steps);
    void ClickReturnBtn() { SetStep(TwoStep::CloseStep); }
    Zorvan::Task<> ClickSendSmsBtn() override;
    Zorvan::Task<> ClickTwoStep1ConfirmSmsBtn();
    Zorvan::Task<> ClickTwoStep2SetPasswordBtn();
    void PasswordDiffAction();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
