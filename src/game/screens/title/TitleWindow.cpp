#include "game/screens/title/TitleWindow.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "framework/widgets/FloatingView.h"
#include "game/accounts/AccountEntrance.h"
#include "game/accounts/QuorliCentral.h"
#include "game/screens/AnimationEffect.h"
#include "game/screens/ButtonNewMark.h"
#include "game/screens/Screens.h"
#include "game/screens/home/SettingPage.h"
#include "game/screens/title/AnnouncementDialog.h"
#include "game/screens/title/PolicyWindow.h"
#include "game/shell/GameConfig.h"
#include "game/shell/GameLayer.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(TitleIntegrateWindow) { ZORVAN_REQUIRED(_settingPage); }
ZORVAN_DESCRIBE(TitleWindow) {
    ZORVAN_REQUIRED(_mainTitleLayout, _mainTitleEffect, _titleIntegrateWindow, _announcementDialog);
    ZORVAN_REQUIRED(_settingButton, _announcementButton, _quickStartButton, _exitButton);
    ZORVAN_REQUIRED(_loginPanel, _openLoginButton, _startLoginButton, _closeLoginButton);
    ZORVAN_REQUIRED(_userAccountField, _userPasswordField);
    ZORVAN_REQUIRED(_registerPanel, _openRegisterButton, _startRegisterButton, _closeRegisterButton);
    ZORVAN_REQUIRED(_registerAccountField, _registerPasswordField, _registerConfirmPasswordField);
    ZORVAN_REQUIRED(_loginErrorDialog, _loginErrorDialogCloseButton, _loginErrorText);
    ZORVAN_OPTIONAL(_accountInfoButton, _openLocalLoginButton, _emptyUserNameAnnotation, _incorrectUserNameAnnotation);
    ZORVAN_OPTIONAL(_emptyPasswordAnnotation, _emptyConfirmPasswordAnnotation);
    ZORVAN_OPTIONAL(_noUserErrorMessage, _duplicateUserErrorMessage, _incorrectPasswordMessage);
    ZORVAN_OPTIONAL(_unmatchedPasswordMessage, _registerSucceedMessage, _notStoredMessage, _serviceErrorMessage);
    ZORVAN_OPTIONAL(_profileErrorMessage);
    ZORVAN_METHODS(OpenLocalLoginPanel, Logout);
}

void TitleIntegrateWindow::Init() {
    Construct();
    _settingPage->Init();
}

void TitleIntegrateWindow::Close() {
    AnimateWindow::Close();
    Widgets::PlayClick();
}

void TitleWindow::OnCreate() {
    const std::pair<Button*, void (TitleWindow::*)()> actions[] = {
        {_openLoginButton, &TitleWindow::OpenLoginPanel},
        {_openLocalLoginButton, &TitleWindow::OpenLocalLoginPanel},
        {_startLoginButton, &TitleWindow::StartLogin},
        {_closeLoginButton, &TitleWindow::CloseLoginPanel},
        {_accountInfoButton, &TitleWindow::OpenAccountInfoPanel},
        {_openRegisterButton, &TitleWindow::OpenRegisterPanel},
        {_startRegisterButton, &TitleWindow::StartRegister},
        {_closeRegisterButton, &TitleWindow::CloseRegisterPanel},
        {_quickStartButton, &TitleWindow::QuickStart},
        {_exitButton, &TitleWindow::Exit},
        {_settingButton, &TitleWindow::OpenSetting},
        {_announcementButton, &TitleWindow::OpenAnnouncementDialog},
        {_loginErrorDialogCloseButton, &TitleWindow::CloseLoginErrorDialog},
    };
    for (const auto& [button, action] : actions)
        if (button) button->onClick.AddListener(this, action);
    _mainTitleEffect->OnAnimationAct().AddListener(this, &TitleWindow::FinishTitleAppear);
    _mainTitleEffect->OnAnimationFinish().AddListener(this, &TitleWindow::FinishTitle);
    for (AnnotationCreater* toast : {&_emptyUserNameAnnotation, &_incorrectUserNameAnnotation,
                                     &_emptyPasswordAnnotation, &_emptyConfirmPasswordAnnotation})
        toast->Init(this);
    newAnnouncementMark = _announcementButton->GetNode().GetBelow<ButtonNewMark>();
    _titleIntegrateWindow->Init();
}

void TitleWindow::OnStart() {
    _mainTitleEffect->PlayFromStart(ScreenAnimation::appear);
    RefreshAnnouncement();
    RefreshEntries();
    QuorliCentral& service = *Ptr(QuorliCentral::Get());
    service.bootFailedEvent.Add({this, &TitleWindow::ShowServiceError});
    service.profileFailedEvent.Add({this, &TitleWindow::ShowProfileError});
    if (service.HasBootFailed()) ShowServiceError();
}

void TitleWindow::OnDestroy() {
    QuorliCentral* service = QuorliCentral::Get();
    if (!service) return;
    service->bootFailedEvent.Remove({this, &TitleWindow::ShowServiceError});
    service->profileFailedEvent.Remove({this, &TitleWindow::ShowProfileError});
}

void TitleWindow::RefreshEntries() {
    const QuorliCentral& service = *Ptr(QuorliCentral::Get());
    const bool hasService = service.IsUseQuorliLogin();
    const bool isLocal = !hasService || service.HasBootFailed();
    Widgets::SetShown(_quickStartButton, isLocal && Ptr(GameConfigAsset::Get())->quickStart);
    Widgets::SetShown(_openRegisterButton, isLocal);
    const bool hasLocalAccount = !AccountEntrance::Get()->GetAccountDataTable().IsEmpty();
    Widgets::SetShown(_openLocalLoginButton, hasService && (isLocal || hasLocalAccount));
    Widgets::SetShown(_accountInfoButton, hasService);
}

void TitleWindow::FinishTitleAppear() { _mainTitleEffect->animator->SetBool(HashName("appear"), false); }
void TitleWindow::FinishTitle() { _mainTitleEffect->SetEnabled(false); }

void TitleWindow::RefreshAnnouncement() {
    Widgets::SetShown(newAnnouncementMark, AnnouncementDialog::HasNewAnnouncement());
}

void TitleWindow::ShowLayout(const Node& layout) {
    for (Node* each : {_mainTitleLayout, _loginPanel, _registerPanel}) Widgets::SetShown(each, each == &layout);
}

void TitleWindow::ShowMessage(const CultureText& message) {
    _loginErrorText->SetText(message.GetText());
    _loginErrorDialog->Open();
}

bool TitleWindow::CheckPolicy() {
    if (GameSystem::Get()->IsPolicyAgreed()) return true;
    if (auto* policy = Scenes::Find<PolicyWindow>()) policy->OpenForceAgreeDialog();
    return false;
}

void TitleWindow::OpenLoginPanel() {
    Widgets::PlayClick();
    if (!CheckPolicy()) return;
    QuorliCentral& service = *QuorliCentral::Get();
    if (service.IsUseQuorliLogin())
        service.Login();
    else
        OpenLocalLoginPanel();
}

void TitleWindow::OpenLocalLoginPanel() {
    ShowLayout(*_loginPanel);
    if (_userAccountField->GetText().empty()) _userAccountField->SetText(AccountEntrance::Get()->GetLastUserName());
    (_userAccountField->GetText().empty() ? _userAccountField : _userPasswordField)->Focus();
}

void TitleWindow::CloseLoginPanel() {
    Widgets::PlayClick();
    _userPasswordField->SetText({});
    ShowLayout(*_mainTitleLayout);
}

void TitleWindow::OpenAccountInfoPanel() {
    if (QuorliCentral::Get()->IsUseQuorliLogin()) QuorliCentral::Get()->ShowAccount();
}

void TitleWindow::StartLogin() {
    Widgets::PlayClick();
    if (_userAccountField->GetText().empty()) return _emptyUserNameAnnotation.Pop();
    if (_userPasswordField->GetText().empty()) return _emptyPasswordAnnotation.Pop();
    if (Login(_userAccountField->GetText(), _userPasswordField->GetText())) CloseLoginPanel();
}

bool TitleWindow::Login(const std::string& userName, const std::string& password) {
    using Result = AccountEntrance::Result;
    auto startGame = [] { GameLayer::Get().StartGame(); };
    const Result result = AccountEntrance::Get()->Login(userName, password, startGame, true);
    if (result != Result::WrongPassword && result != Result::NoSuchAccount) return true;
    wrongField = result == Result::WrongPassword ? _userPasswordField : _userAccountField;
    ShowMessage(result == Result::WrongPassword ? _incorrectPasswordMessage : _noUserErrorMessage);
    return false;
}

void TitleWindow::Logout() { AccountEntrance::Get()->Logout(); }

void TitleWindow::OpenRegisterPanel() {
    Widgets::PlayClick();
    if (!CheckPolicy()) return;
    ShowLayout(*_registerPanel);
    _registerAccountField->Focus();
}

void TitleWindow::CloseRegisterPanel() {
    Widgets::PlayClick();
    _registerPasswordField->SetText({});
    _registerConfirmPasswordField->SetText({});
    ShowLayout(*_mainTitleLayout);
}

bool TitleWindow::VerifyPhoneNumber(const std::string& userName) {
    static const Pattern elevenDigits(R"(\A\p{Nd}{11}\z)");
    return elevenDigits.IsMatch(userName);
}

void TitleWindow::StartRegister() {
    Widgets::PlayClick();
    const std::string &userName = _registerAccountField->GetText(), &password = _registerPasswordField->GetText();
    const std::string& repeated = _registerConfirmPasswordField->GetText();
    if (userName.empty()) return _emptyUserNameAnnotation.Pop();
    if (!VerifyPhoneNumber(userName)) return _incorrectUserNameAnnotation.Pop();
    if (password.empty()) return _emptyPasswordAnnotation.Pop();
    if (repeated.empty()) return _emptyConfirmPasswordAnnotation.Pop();
    if (password != repeated) return ShowMessage(_unmatchedPasswordMessage);

    const AccountEntrance::Result result = AccountEntrance::Get()->NewAccount(userName, password);
    if (result == AccountEntrance::Result::NameTaken) return ShowMessage(_duplicateUserErrorMessage);
    if (result == AccountEntrance::Result::NotStored) return ShowMessage(_notStoredMessage);
    ShowMessage(_registerSucceedMessage);
    Login(userName, password);
    CloseRegisterPanel();
}

void TitleWindow::QuickStart() {
    CloseLoginPanel();
    AccountEntrance::Get()->QuickStart();
}

void TitleWindow::ShowServiceError() {
    RefreshEntries();
    ShowMessage(_serviceErrorMessage);
}

void TitleWindow::ShowProfileError() { ShowMessage(_profileErrorMessage); }

void TitleWindow::CloseLoginErrorDialog() {
    Widgets::PlayClick();
    _loginErrorDialog->Close();
    if (InputField* field = std::exchange(wrongField, nullptr)) field->Focus();
}

void TitleWindow::OpenSetting() {
    _titleIntegrateWindow->Open();
    Widgets::PlayClick();
}

void TitleWindow::OpenAnnouncementDialog() {
    _announcementDialog->Open();
    Widgets::PlayClick();
}

void TitleWindow::Exit() {
    Widgets::PlayClick();
    GameSystem::Quit();
}

} // namespace Zorvan::Game
