#pragma once

#include <optional>

#include "service/accounts/flows/Outcome.h"
#include "service/accounts/screens/CodeEntryView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The form in which players change the email address of their account. They need the password and a code that is sent
/// to the new address.
class ChangeEmailView final : public CodeEntryView {
    ZORVAN_CLASS(ChangeEmailView, CodeEntryView)
public:
    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    Ptr<InputField> EmailInputField, NewEmailInputField, PasswordInputField, VerificationCodeInputField;
    /// The latest request to change the email address. The confirm button does nothing until this request has finished.
    std::optional<Zorvan::Task<Outcome>> change;

    void ClickExitBtn();
    Zorvan::Task<> ClickSendSmsBtn() override;
    Zorvan::Task<> ClickChangeEmailBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
