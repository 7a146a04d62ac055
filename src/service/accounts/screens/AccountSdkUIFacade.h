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

/// The root of the account screens, of which the process has one. It gives the nodes of the login window their views,
/// and leads from one to the next: a view hides itself and broadcasts a NewUIEventEnum, and the facade shows another.
class AccountSdkUIFacade final : public UI::AccountView {
    ZORVAN_CLASS(AccountSdkUIFacade, UI::AccountView)
public:
    /// The two buttons in the corner of the screen.
    Zorvan::Ptr<Zorvan::Button> CloudSaveInfoBtn, AccountInformationBtn;

    /// Returns the canvas of the account screens. It is made on first use and outlives the scenes.
    static Zorvan::Node& GetCloudSaveCanvas();
    /// Returns the facade, and makes the login window if there is none.
    static AccountSdkUIFacade& GetAccountSdkUIFacade();

    void InitView() override;
    /// Showing and hiding only fades the window. Its node stays active, so that the facade can still be found.
    void ShowView(const UI::ViewArguments& objects = {}) override { SetVisible(true); }
    void HideView(const UI::ViewArguments& objects = {}) override { SetVisible(false); }
    void OnFocus(bool hasFocus) override;

    /// Shows the distribution's login view, unless the player is logged in or there is no login by password.
    void ShowPasswordLoginUI();
    /// Shows the explanation of accounts and saves.
    void ClickInfoBtn();
    /// Shows the account view.
    void ClickDataBtn();
    void ShowRightBottom();
    void HideRightBottom();
    /// Whether any of the screens is showing. The corner buttons count too, unless they are to be ignored.
    bool GetAccountisActiveAndEnabled(bool isIgnorerightbottombtn) const;

    UI::LoginViewBase& GetLoginView() const;
    UI::AccountView& GetRegisteView() const;
    void SetAccount(const std::string& account);

    // The answers to the events of the views and the hooks of the flows.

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
    /// Runs the action once, when the player next comes back to the game.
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

    /// Adds a view to the child that is named like its class.
    template<class View> View* AddScreen();
    template<class... Arguments> void ListenTo(UI::NewUIEventEnum event, Zorvan::Callback<Arguments...> handler);
    void Subscribe();
    void SetVisible(bool isVisible);
};

} // namespace Quorlimend::Services::Accounts::Sdk
