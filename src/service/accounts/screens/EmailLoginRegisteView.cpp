/*
 * Runs a login panel and a registration panel in one view and switches between them. The login
 * goes through the base class, and the view closes when a successful login result arrives as an
 * event, not when the button's task ends. A successful registration leads back to the login panel
 * with the new address filled in. The base class looks after the login panel's password and
 * consent box, so this class has to clear and reset their counterparts on the registration panel.
 */
#include "service/accounts/screens/EmailLoginRegisteView.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/screens/AccountDropdown.h"
#include "service/accounts/screens/ConsentBox.h"
#include "service/accounts/screens/PasswordFields.h"
#include "service/accounts/screens/kit/LongTouch.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/texts/Localization.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

void EmailLoginRegisteView::InitView() {
    TitleText = FindWidget<AnyLabel>(GetNode(), "Title/Text");
    BindExitButton();
    Node& content = *FindWidget(GetNode(), "EmailLoginRegisteContent");
    BindLoginPanel(content);
    BindRegistePanel(content);
    Listen(SdkEvents::LoginResultAction, &EmailLoginRegisteView::OnLoginResult);
    Listen(Utils::CloudSaveUiUtil::SetRegisteViewAccountAction, &EmailLoginRegisteView::SetRegisteViewAccount);
    Listen(Utils::CloudSaveUiUtil::PasswordDiffAction, &EmailLoginRegisteView::PasswordDiffAction);
    // Has to follow BindLoginPanel, because the base class attaches listeners to AccountInputField
    // and accountDropdown, which are set there.
    LoginViewBase::InitView();
}

void EmailLoginRegisteView::BindLoginPanel(Node& content) {
    LoginView = FindWidget(content, "LoginView");
    const Node& panel = *LoginView;
    AccountInputField = BindField(panel, "LoginEmailInputField", "cloudsave/email");
    accountDropdown = AccountDropdown::Bind(panel, AccountInputField);
    PasswordInputField = BindField(panel, "LoginPasswordInputField", "cloudsave/password");
    password = PasswordFields::Bind({PasswordInputField}, panel);
    // Both consent boxes get content, the parent of the two panels, as the node to shake.
    consent = ConsentBox::Bind(panel, content);
    LoginBtn = BindButton(panel, "LoginBtn", &EmailLoginRegisteView::ClickLoginBtn, "cloudsave/login");
    BindButton(panel, "RegisteViewBtn", &EmailLoginRegisteView::ClickRegisteViewBtn1, "cloudsave/registe");
    GotoChangePasswordBtn = BindButton(panel, "GotoChangePasswordBtn",
                                       &EmailLoginRegisteView::ClickGotoChangePasswordBtn, "cloudsave/forget_password");
}

void EmailLoginRegisteView::BindRegistePanel(Node& content) {
    RegisteView = FindWidget(content, "RegisteView");
    const Node& panel = *RegisteView;

    const Node& emailRow = *FindWidget(panel, "RegisteEmailContent");
    RegisteEmailInputField = BindField(emailRow, "RegisteEmailInputField", "cloudsave/email");
    // The base class does this only for AccountInputField, so the address field of the
    // registration panel needs its own call.
    StartInPasswordWhenFilled(*RegisteEmailInputField);
    ExplainText = FindWidget<AnyLabel>(emailRow, "Explain");
    // The explanation stays hidden until a long touch on infoBtn is reported to
    // ExplainTextLongTouchAction.
    SetShown(ExplainText, false);
    Utils::UI::UiUtil::GetOrAddComponent<Utils::UI::LongTouch>(*FindWidget(emailRow, "infoBtn")).onLongTouch =
        [this](bool isLongTouch) { ExplainTextLongTouchAction(isLongTouch); };

    const Node& passwordRow = *FindWidget(panel, "RegistePasswordContent");
    RegistePasswordInputField = BindField(passwordRow, "RegistePasswordInputField", "cloudsave/password");
    RegisteConfirmPasswordInputField =
        BindField(panel, "RegisteConfirmPasswordInputField", "cloudsave/re_enter_password");
    // The two fields form one group, so a single pair of buttons, found in the row of the first
    // field, shows or hides both passwords.
    registePasswords = PasswordFields::Bind({RegistePasswordInputField, RegisteConfirmPasswordInputField}, passwordRow);

    registeConsent = ConsentBox::Bind(panel, content);
    BindButton(panel, "RegisteBtn", &EmailLoginRegisteView::ClickRegisteBtn, "cloudsave/registe");
}

void EmailLoginRegisteView::InitInputField() {
    // Each opening starts with the login panel, even if the view was closed while the registration
    // panel was visible.
    ClickLoginViewBtn2();
    accountDropdown->InvokeFirstValue();
    ClearFields(
        {PasswordInputField, RegisteEmailInputField, RegistePasswordInputField, RegisteConfirmPasswordInputField});
    // LoginViewBase::ShowView resets only the consent box of the login panel.
    registeConsent->Reset();
}

void EmailLoginRegisteView::HideView(const ViewArguments& objects) {
    LoginViewBase::HideView(objects);
    // The base class clears only the password group of the login panel.
    registePasswords->Clear();
}

void EmailLoginRegisteView::ClickLoginViewBtn2() {
    RegisteView->SetActive(false);
    LoginView->SetActive(true);
    // The registration panel always shows this button. Here it closes the whole view, so its
    // visibility has to depend on Closable again.
    SetShown(ExitBtn, AccountStateManager::Instance->State.View.Closable);
    TitleText->SetText(Localize::Translate("cloudsave/login", "登录"));
}

void EmailLoginRegisteView::ClickRegisteViewBtn1() {
    if (!CheckRegistrationOpen()) return;
    RegisteView->SetActive(true);
    LoginView->SetActive(false);
    SetShown(ExitBtn, true); // It leads back to the login.
    // The exchange uses the suggestion up. When the player switches panels a second time, it is
    // empty, and the address typed in the meantime stays.
    if (!suggestRegisteAccount.empty()) RegisteEmailInputField->SetText(std::exchange(suggestRegisteAccount, ""));
    TitleText->SetText(Localize::Translate("cloudsave/registe", "注册"));
}

void EmailLoginRegisteView::ClickExitBtn() {
    // The visible panel decides what the button does: on the login panel it asks for the view to
    // be closed, on the registration panel it only goes back.
    if (LoginView->IsActive())
        Broadcast(NewUIEventEnum::CloseCloudSaveView);
    else
        ClickLoginViewBtn2();
}

Zorvan::Task<> EmailLoginRegisteView::ClickRegisteBtn() {
    // Registration is tested first, so that players who can't register aren't reminded of the
    // check box as well.
    if (!CheckRegistrationOpen() || !registeConsent->Check()) co_return;
    // After the wait, self tells whether the view still exists.
    const Ptr<EmailLoginRegisteView> self = this;
    // A copy, since the player can edit the field while the request is running. SetAccount below
    // must fill in the address that was registered.
    const std::string email = RegisteEmailInputField->GetText();
    const Outcome outcome = co_await AccountSdkController::EmailRegiste(email, "", RegistePasswordInputField->GetText(),
                                                                        RegisteConfirmPasswordInputField->GetText());
    LogOutcome("ClickRegisteBtn result is", outcome.ok);
    if (!self || !outcome.ok) co_return;
    ClickLoginViewBtn2();
    SetAccount(email);
}

void EmailLoginRegisteView::ExplainTextLongTouchAction(bool isLongTouch) {
    ExplainText->SetText(
        Localize::Translate("cloudsave/email_registe_tips1", "账号仅支持邮箱输入，且确保为有效正确的邮箱"));
    SetShown(ExplainText, isLongTouch);
}

void EmailLoginRegisteView::PasswordDiffAction() {
    // PhoneRegisteView listens to the same action. The test keeps a hidden form from taking the
    // keyboard focus.
    if (Active) registePasswords->MarkDifferent();
}

void EmailLoginRegisteView::OnLoginResult(const AccountEventResult& result) {
    // After a failed login the view stays open, so the player can correct the input and try again.
    if (result.IsOk()) HideView();
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
