#pragma once

#include "service/accounts/screens/AccountView.h"
#include "service/accounts/state/SdkEvents.h"
#include "service/accounts/utils/CommonUiUtil.h"

namespace Quorlimend::Services::Accounts::Sdk {

namespace UI {
class AccountChangePasswordView;
class AccountInformationView;
class AccountLoginView;
class ChangeEmailView;
class CloudSaveInfoView;
class CommonPhoneVerifyView;
class EmailLoginRegisteView;
class LoginViewBase;
class PhoneRegisteView;
} // namespace UI

/// Creates all account screens, such as the login form, and switches between them. A screen that closes broadcasts a
/// NewUIEventEnum, and this class then shows the next screen. Only one instance exists.
class AccountSdkUIFacade final : public UI::AccountView {
    ZORVAN_CLASS(AccountSdkUIFacade, UI::AccountView)
public:
    /// Two buttons in the corner of the game's screen. One opens the explanation of accounts, and the other opens the
    /// player's account data.
    Zorvan::Ptr<Zorvan::Button> CloudSaveInfoBtn, AccountInformationBtn;

    /// Returns the canvas of the account screens, which is created on first use and survives changes of the scene.
    static Zorvan::Node& GetCloudSaveCanvas();
    /// Returns the only instance, which is created on first use together with the login window.
    static AccountSdkUIFacade& GetAccountSdkUIFacade();

    void InitView() override;
    /// Shows the account screens by making their parent node opaque. The parent node is never deactivated, so that
    /// GetAccountSdkUIFacade can find it.
    void ShowView(const UI::ViewArguments& objects = {}) override { SetVisible(true); }
    void HideView(const UI::ViewArguments& objects = {}) override { SetVisible(false); }
    void OnFocus(bool hasFocus) override;

    /// Shows the login form. If the player is logged in already, or the game has no logins by password, hides the form
    /// instead.
    void ShowPasswordLoginUI();
    /// Shows the screen that explains accounts and saved games.
    void ClickInfoBtn();
    /// Shows the screen with the player's account data.
    void ClickDataBtn();
    void ShowRightBottom();
    void HideRightBottom();
    /// Whether any account screen is visible. If isIgnorerightbottombtn is false, the two buttons in the corner count
    /// as account screens. The game never calls this.
    bool GetAccountisActiveAndEnabled(bool isIgnorerightbottombtn) const;

    UI::LoginViewBase& GetLoginView() const;
    /// Returns the registration form. The game never calls this.
    UI::AccountView& GetRegisteView() const;
    void SetAccount(const std::string& account);

    // Handlers for the events of the account screens and for the hooks of the account code.

    static void HideCloudSave() { GetAccountSdkUIFacade().CloseAccountLoginView(); }
    void OpenPhoneRegisteView();
    void OpenChangePasswordView(const std::string& account);
    void OpenLoginView(const std::string& account);
    void CloseAccountLoginView();
    void OpenChangeEmailView();
    void AddUsedAccount(const std::string& account);
    void OpenBindPhoneViewAction(const Utils::CommonUiUtil::Action& callback);
    void OpenLoginViewAction() { OpenLoginView(""); }
    void LogOut(bool logoutSuccess);
    void OnLoginResult(const AccountEventResult& result);
    /// Runs the action once, when the player next returns to the game's window. The game never calls this.
    void FoucusAction(const Utils::CommonUiUtil::Action& action);

private:
    Zorvan::Ptr<UI::CommonPhoneVerifyView> _commonPhoneVerifyView;
    Zorvan::Ptr<UI::AccountLoginView> _accountLoginView;
    Zorvan::Ptr<UI::PhoneRegisteView> _phoneRegisteView;
    Zorvan::Ptr<UI::EmailLoginRegisteView> _emailLoginRegisteView;
    Zorvan::Ptr<UI::ChangeEmailView> _changeEmailView;
    Zorvan::Ptr<UI::AccountInformationView> _accountInformationView;
    Zorvan::Ptr<UI::AccountChangePasswordView> _accountChangePasswordView;
    Zorvan::Ptr<UI::CloudSaveInfoView> _cloudSaveInfoView;
    std::vector<Zorvan::Ptr<UI::AccountView>> screens;
    Zorvan::CallbackList<> FocusActionList;

    /// Adds the view as a component to the child node that is named after the view's class.
    template<class View> View* AddScreen();
    template<class... Arguments> void ListenTo(UI::NewUIEventEnum event, Zorvan::Callback<Arguments...> handler);
    void Subscribe();
    void SetVisible(bool isVisible);
};

} // namespace Quorlimend::Services::Accounts::Sdk
