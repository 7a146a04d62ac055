#pragma once

#include "service/accounts/screens/LoginViewBase.h"
#include "service/accounts/state/SdkEvents.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The login form for games that accept only email addresses as accounts. Has a second panel for registering an
/// account.
class EmailLoginRegisteView final : public LoginViewBase {
    ZORVAN_CLASS(EmailLoginRegisteView, LoginViewBase)
public:
    void InitView() override;
    void HideView(const ViewArguments& objects = {}) override;

    /// Sets the account that is filled in when the registration panel is opened next.
    void SetRegisteViewAccount(const std::string& account) { suggestRegisteAccount = account; }
    /// Shows the login panel and hides the registration panel.
    void ClickLoginViewBtn2();
    /// Shows the registration panel and hides the login panel. If registration is closed, only shows a message.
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
    /// Starts the login. The form stays open until OnLoginResult closes it, because the player may be asked for a phone
    /// number first.
    void ClickLoginBtn() { LogIn().Forget(); }
    Zorvan::Task<> ClickRegisteBtn();
    void ExplainTextLongTouchAction(bool isLongTouch);
    void PasswordDiffAction();
    void OnLoginResult(const AccountEventResult& result);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
