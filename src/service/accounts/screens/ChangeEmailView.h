#pragma once

#include <optional>

#include "service/accounts/flows/Outcome.h"
#include "service/accounts/screens/CodeEntryView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// Gives the account a new e-mail address, against a code that is sent there and the account's password.
class ChangeEmailView final : public CodeEntryView {
    ZORVAN_CLASS(ChangeEmailView, CodeEntryView)
public:
    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    Ptr<InputField> EmailInputField, NewEmailInputField, PasswordInputField, VerificationCodeInputField;
    /// The change that was sent since the view was shown.
    std::optional<Zorvan::Task<Outcome>> change;

    void ClickExitBtn();
    Zorvan::Task<> ClickSendSmsBtn() override;
    Zorvan::Task<> ClickChangeEmailBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
