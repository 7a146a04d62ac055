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

/// The settings as the title opens them.
class TitleIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(TitleIntegrateWindow, AnimateWindow)
public:
    void Init();
    void Close() override;

private:
    Ptr<SettingPage> _settingPage;
};

/// The title of the game, and the ways in: through the service, with a local account, or at once.
class TitleWindow : public Runtime::Window {
    ZORVAN_CLASS(TitleWindow, Runtime::Window)
public:
    /// Shown while there are announcements that nobody has read.
    Ptr<ButtonNewMark> newAnnouncementMark;

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void FinishTitleAppear();
    void FinishTitle();
    void RefreshAnnouncement();

    /// The service's login where there is a service, else the local one.
    void OpenLoginPanel();
    void OpenLocalLoginPanel();
    void CloseLoginPanel();
    void OpenAccountInfoPanel();
    void StartLogin();
    /// Starts the game, or says in the dialog why not.
    bool Login(const std::string& userName, const std::string& password);
    void Logout();

    void OpenRegisterPanel();
    void CloseRegisterPanel();
    void StartRegister();
    /// Eleven digits, of any script.
    static bool VerifyPhoneNumber(const std::string& userName);

    /// As the built-in account.
    void QuickStart();
    /// Says that the service did not start; local play stays open.
    void ShowServiceError();
    /// Says that a login was undone, since the player's profile did not arrive.
    void ShowProfileError();
    void CloseLoginErrorDialog();
    void OpenSetting();
    void OpenAnnouncementDialog();
    void Exit();

private:
    /// Hidden while one of the two panels is shown.
    Ptr<Node> _mainTitleLayout, _loginPanel, _registerPanel;
    Ptr<AnimationEffect> _mainTitleEffect;
    Ptr<Button> _settingButton, _announcementButton, _quickStartButton, _exitButton, _accountInfoButton;
    Ptr<TitleIntegrateWindow> _titleIntegrateWindow;
    Ptr<AnnouncementDialog> _announcementDialog;
    Ptr<Button> _openLoginButton, _startLoginButton, _closeLoginButton;
    /// Shown when there is a service, which the other login button then leads to.
    Ptr<Button> _openLocalLoginButton;
    Ptr<Button> _openRegisterButton, _startRegisterButton, _closeRegisterButton;
    Ptr<InputField> _userAccountField, _userPasswordField;
    Ptr<InputField> _registerAccountField, _registerPasswordField, _registerConfirmPasswordField;
    AnnotationCreater _emptyUserNameAnnotation, _incorrectUserNameAnnotation;
    AnnotationCreater _emptyPasswordAnnotation, _emptyConfirmPasswordAnnotation;
    Ptr<Runtime::FloatingView> _loginErrorDialog;
    Ptr<Button> _loginErrorDialogCloseButton;
    Ptr<AnyLabel> _loginErrorText;
    Runtime::CultureText _noUserErrorMessage, _duplicateUserErrorMessage, _incorrectPasswordMessage;
    Runtime::CultureText _unmatchedPasswordMessage, _registerSucceedMessage, _notStoredMessage, _serviceErrorMessage;
    Runtime::CultureText _profileErrorMessage;

    /// Shows the ways in that fit the service's state. New local players are offered only without a working service.
    void RefreshEntries();
    /// Shows one of the three layouts.
    void ShowLayout(const Node& layout);
    void ShowMessage(const Runtime::CultureText& message);
    /// Passes the answer on, with the notice when it is no.
    static bool CheckPolicy();
};

} // namespace Zorvan::Game
