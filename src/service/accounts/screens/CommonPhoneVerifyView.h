#pragma once

#include <optional>

#include "service/accounts/screens/CodeEntryView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// Takes a phone number, the code that is sent to it, and the account's password. Whoever opens the view gives it a
/// title and says what the confirmation does. Both handler lists are emptied whenever the view is hidden.
class CommonPhoneVerifyView final : public CodeEntryView {
    ZORVAN_CLASS(CommonPhoneVerifyView, CodeEntryView)
public:
    /// Raised by the confirm button with true, the number, the password and the code.
    Zorvan::CallbackList<bool, const std::string&, const std::string&, const std::string&> VerifyPhoneResult;
    /// What the confirmation has started. Until it is over or the view is hidden, the button does nothing.
    std::optional<Zorvan::Task<>> submission;
    /// Raised when the view is next hidden.
    Zorvan::CallbackList<> AfterHideView;
    /// The pictures that can stand beside the title.
    Ptr<Node> ChangePhoneImageGa, BindPhoneImageGa, SercurityVerifyImageGa;

    void InitView() override;
    void HideView(const ViewArguments& objects = {}) override;

    /// Shows one of the three pictures and hides the others.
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
