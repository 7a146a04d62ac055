#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "game/screens/AnimateWindow.h"
#include "game/screens/Annotation.h"

namespace Zorvan {
class AnyLabel;
class Button;
class InputField;
} // namespace Zorvan

namespace Zorvan::Runtime {
class FloatingView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class AnimationEffect;
class AnnouncementDialog;
class ButtonNewMark;
class SettingPage;

/// The settings window of the title screen.
class TitleIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(TitleIntegrateWindow, AnimateWindow)
public:
    void Init();
    void Close() override;

private:
    Ptr<SettingPage> _settingPage;
};

/// The main window of the title. It has buttons to log in with the service or with a local account, or to start without
/// a login.
class TitleWindow : public Runtime::Window {
    ZORVAN_CLASS(TitleWindow, Runtime::Window)
public:
    Ptr<ButtonNewMark> newAnnouncementMark; ///< Shown while there are unread announcements.

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void FinishTitleAppear();
    void FinishTitle();
    void RefreshAnnouncement();

    /// Opens the login of the service. If there is no service, opens the login for local accounts.
    void OpenLoginPanel();
    void OpenLocalLoginPanel();
    void CloseLoginPanel();
    void OpenAccountInfoPanel();
    void StartLogin();
    /// Logs in with a local account and starts the game. If this fails, shows the reason in a dialog and returns false.
    bool Login(const std::string& userName, const std::string& password);
    void Logout();

    void OpenRegisterPanel();
    void CloseRegisterPanel();
    void StartRegister();
    /// Returns true if the name consists of eleven digits. Digits of all scripts are accepted.
    static bool VerifyPhoneNumber(const std::string& userName);

    /// Starts the game with the built-in account.
    void QuickStart();
    /// Shows the message that the service could not be started. The player can still use local accounts.
    void ShowServiceError();
    /// Shows the message that the login was cancelled because the player's profile could not be fetched.
    void ShowProfileError();
    void CloseLoginErrorDialog();
    void OpenSetting();
    void OpenAnnouncementDialog();
    void Exit();

private:
    Ptr<Node> _mainTitleLayout, _loginPanel, _registerPanel; ///< Only one of these three nodes is visible.
    Ptr<AnimationEffect> _mainTitleEffect;
    Ptr<Button> _settingButton, _announcementButton, _quickStartButton, _exitButton, _accountInfoButton;
    Ptr<TitleIntegrateWindow> _titleIntegrateWindow;
    Ptr<AnnouncementDialog> _announcementDialog;
    Ptr<Button> _openLoginButton, _startLoginButton, _closeLoginButton;
    /// Opens the login for local accounts. Hidden if there is no service, because _openLoginButton then opens the same
    /// login, and if no local account exists or can be created.
    Ptr<Button> _openLocalLoginButton;
    Ptr<Button> _openRegisterButton, _startRegisterButton, _closeRegisterButton;
    Ptr<InputField> _userAccountField, _userPasswordField;
    /// The text field with the wrong name or password, while the error dialog is open. It gets the focus when the
    /// dialog is closed.
    Ptr<InputField> wrongField;
    Ptr<InputField> _registerAccountField, _registerPasswordField, _registerConfirmPasswordField;
    AnnotationCreater _emptyUserNameAnnotation, _incorrectUserNameAnnotation;
    AnnotationCreater _emptyPasswordAnnotation, _emptyConfirmPasswordAnnotation;
    Ptr<Runtime::FloatingView> _loginErrorDialog;
    Ptr<Button> _loginErrorDialogCloseButton;
    Ptr<AnyLabel> _loginErrorText;
    Runtime::CultureText _noUserErrorMessage, _duplicateUserErrorMessage, _incorrectPasswordMessage;
    Runtime::CultureText _unmatchedPasswordMessage, _registerSucceedMessage, _notStoredMessage, _serviceErrorMessage;
    Runtime::CultureText _profileErrorMessage;

    /// Shows the buttons that can be used in the current state of the service. New local accounts can be created only
    /// if there is no service or its start has failed.
    void RefreshEntries();
    /// Shows one of the three layouts and hides the other two.
    void ShowLayout(const Node& layout);
    void ShowMessage(const Runtime::CultureText& message);
    /// Returns true if the player has agreed to the terms. Otherwise asks the player to agree.
    static bool CheckPolicy();
};

} // namespace Zorvan::Game
