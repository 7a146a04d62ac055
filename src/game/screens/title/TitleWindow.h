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

/// Opens the settings on the title.
class TitleIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(TitleIntegrateWindow, AnimateWindow)
public:
    void Init();
    void Close() override;

private:
    Ptr<SettingPage> _settingPage;
};

/// Shows the title of the game and the ways in: through the service, with a local account, or at once.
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

    /// Opens the login of the service, or the local one where there is no service.
    void OpenLoginPanel();
    void OpenLocalLoginPanel();
    void CloseLoginPanel();
    void OpenAccountInfoPanel();
    void StartLogin();
    /// Logs in with a local account and starts the game. Returns false when that fails, and says why in a dialog.
    bool Login(const std::string& userName, const std::string& password);
    void Logout();

    void OpenRegisterPanel();
    void CloseRegisterPanel();
    void StartRegister();
    /// Returns whether the name consists of eleven digits, of any script.
    static bool VerifyPhoneNumber(const std::string& userName);

    /// Starts the game with the built-in account.
    void QuickStart();
    /// Says that the service did not start. Local accounts can still be played.
    void ShowServiceError();
    /// Says that a login was undone because the player's profile did not arrive.
    void ShowProfileError();
    void CloseLoginErrorDialog();
    void OpenSetting();
    void OpenAnnouncementDialog();
    void Exit();

private:
    Ptr<Node> _mainTitleLayout, _loginPanel, _registerPanel; ///< One of the three is shown at a time.
    Ptr<AnimationEffect> _mainTitleEffect;
    Ptr<Button> _settingButton, _announcementButton, _quickStartButton, _exitButton, _accountInfoButton;
    Ptr<TitleIntegrateWindow> _titleIntegrateWindow;
    Ptr<AnnouncementDialog> _announcementDialog;
    Ptr<Button> _openLoginButton, _startLoginButton, _closeLoginButton;
    /// Opens the local accounts where there is a service, since the other login button then leads to that.
    Ptr<Button> _openLocalLoginButton;
    Ptr<Button> _openRegisterButton, _startRegisterButton, _closeRegisterButton;
    Ptr<InputField> _userAccountField, _userPasswordField;
    Ptr<InputField> wrongField; ///< The field that the shown message complains about. The player types there next.
    Ptr<InputField> _registerAccountField, _registerPasswordField, _registerConfirmPasswordField;
    AnnotationCreater _emptyUserNameAnnotation, _incorrectUserNameAnnotation;
    AnnotationCreater _emptyPasswordAnnotation, _emptyConfirmPasswordAnnotation;
    Ptr<Runtime::FloatingView> _loginErrorDialog;
    Ptr<Button> _loginErrorDialogCloseButton;
    Ptr<AnyLabel> _loginErrorText;
    Runtime::CultureText _noUserErrorMessage, _duplicateUserErrorMessage, _incorrectPasswordMessage;
    Runtime::CultureText _unmatchedPasswordMessage, _registerSucceedMessage, _notStoredMessage, _serviceErrorMessage;
    Runtime::CultureText _profileErrorMessage;

    /// Shows the ways in that fit the state of the service. Only without a working service can new local accounts be
    /// made.
    void RefreshEntries();
    /// Shows one of the three layouts and hides the others.
    void ShowLayout(const Node& layout);
    void ShowMessage(const Runtime::CultureText& message);
    /// Returns whether the player has agreed to the terms, and asks for that if not.
    static bool CheckPolicy();
};

} // namespace Zorvan::Game
