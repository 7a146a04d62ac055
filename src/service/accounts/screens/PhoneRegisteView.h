#pragma once

#include "service/accounts/screens/CodeEntryView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

class ConsentBox;
class PasswordFields;

/// Registers a phone number in two steps: a code that is sent to the number is checked, then a password is chosen.
class PhoneRegisteView final : public CodeEntryView {
    ZORVAN_CLASS(PhoneRegisteView, CodeEntryView)
public:
    enum class TwoStep { CloseStep, VerifyCellPhone, SetPassword };

    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

    /// CloseStep leads back to the login.
    void SetStep(TwoStep step);
    /// Proposes an account. If it is a phone number, it is filled in when the view is next shown.
    void SetRegisteViewAccount(const std::string& account);

private:
    Ptr<Node> TwoStep1Tran, TwoStep2Tran;
    Ptr<InputField> TwoStep1PhoneNumberInputField, TwoStep1SmsInputField;
    Ptr<AnyLabel> TwoStep1GuideText;
    Ptr<ConsentBox> consent;
    Ptr<InputField> TwoStep2PasswordInputField, TwoStep2ConfirmPasswordInputField;
    Ptr<PasswordFields> passwords;
    std::string suggestRegisteAccount;
    /// The number and the code that have passed the first step.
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
