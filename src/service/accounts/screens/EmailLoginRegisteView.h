#pragma once

#include "service/accounts/screens/LoginViewBase.h"
#include "service/accounts/state/SdkEvents.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The login of distributions that accept only e-mail addresses. A second panel of it registers one.
class EmailLoginRegisteView final : public LoginViewBase {
    ZORVAN_CLASS(EmailLoginRegisteView, LoginViewBase)
public:
    void InitView() override;
    void HideView(const ViewArguments& objects = {}) override;

    /// Proposes an account, which is filled in when the registration panel is next opened.
    void SetRegisteViewAccount(const std::string& account) { suggestRegisteAccount = account; }
    /// Shows the login panel.
    void ClickLoginViewBtn2();
    /// Shows the registration panel, unless registration is closed.
    void ClickRegisteViewBtn1();

private:
    Ptr<AnyLabel> TitleText, ExplainText;
    Ptr<Node> LoginView, RegisteView;
    Ptr<InputField> RegisteEmailInputField, RegistePasswordInputField, RegisteConfirmPasswordInputField;
    Ptr<PasswordFields> registePasswords;
    Ptr<ConsentBox> registeConsent;
    std::string suggestRegisteAccount;

    void BindLoginPanel(Node& content);
    void BindRegistePanel(Node& content);
    void InitInputField() override;
    void ClickExitBtn() override;
    /// The view hides when it hears of the login, which may be later: a dialog can ask for a phone number first.
    void ClickLoginBtn() { LogIn().Forget(); }
    Zorvan::Task<> ClickRegisteBtn();
    void ExplainTextLongTouchAction(bool isLongTouch);
    void PasswordDiffAction();
    void OnLoginResult(const AccountEventResult& result);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
