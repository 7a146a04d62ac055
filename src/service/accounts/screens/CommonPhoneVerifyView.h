#pragma once

#include <optional>

#include "service/accounts/screens/CodeEntryView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The form in which players add or change the phone number of their account. Whoever opens the form sets its title and
/// adds handlers to it. Closing the form removes the handlers.
class CommonPhoneVerifyView final : public CodeEntryView {
    ZORVAN_CLASS(CommonPhoneVerifyView, CodeEntryView)
public:
    /// Raised when the player presses the confirm button. The arguments are true, the phone number, the password and
    /// the verification code.
    Zorvan::CallbackList<bool, const std::string&, const std::string&, const std::string&> VerifyPhoneResult;
    /// The task that the confirm button has started. While it is running, the button does nothing.
    std::optional<Zorvan::Task<>> submission;
    /// Raised once, when the form is closed. Its handlers are then removed.
    Zorvan::CallbackList<> AfterHideView;
    /// Pictures for the title. SetTitleGa shows one of them.
    Ptr<Node> ChangePhoneImageGa, BindPhoneImageGa, SercurityVerifyImageGa;

    void InitView() override;
    void HideView(const ViewArguments& objects = {}) override;

    /// Shows one of the three title pictures and hides the others. ga is ChangePhoneImageGa, BindPhoneImageGa or
    /// SercurityVerifyImageGa.
    void SetTitleGa(const Node* ga);
    CommonPhoneVerifyView& SetTitleText(const std::string& text);
    CommonPhoneVerifyView& SetGuideText(const std::string& text);
    CommonPhoneVerifyView& HideGuideText();

private:
    Ptr<AnyLabel> TitleText, GuideText;
    Ptr<InputField> PhoneNumberInputField, SmsInputField, PasswordInputField;

    void ClickExitBtn();
    Zorvan::Task<> ClickSendSmsBtn() override;
    void ClickVerifySmsCodeBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
