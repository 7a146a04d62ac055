/*
 * Creates the login window on first use, adds each account screen as a component to a child node,
 * and routes events and hooks to the screens. InitView fills the pointers to the screens and the
 * corner buttons, so it must run before the methods that use them. Handlers that concern the login
 * don't name a form themselves but ask GetLoginView, which picks one of two forms from the account
 * state. Subscriptions made here are undone when the facade is destroyed.
 */
#include "service/accounts/screens/AccountSdkUIFacade.h"

#include <algorithm>
#include <stdexcept>

#include "engine/ui/CanvasGroup.h"
#include "service/accounts/screens/AccountChangePasswordView.h"
#include "service/accounts/screens/AccountInformationView.h"
#include "service/accounts/screens/AccountLoginView.h"
#include "service/accounts/screens/ChangeEmailView.h"
#include "service/accounts/screens/CloudSaveInfoView.h"
#include "service/accounts/screens/CommonPhoneVerifyView.h"
#include "service/accounts/screens/EmailLoginRegisteView.h"
#include "service/accounts/screens/PhoneRegisteView.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/texts/Localization.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/EventSystem.h"

namespace Quorlimend::Services::Accounts::Sdk {

namespace {

// Throws instead of returning null, so that callers can use the result without a check.
Zorvan::Node& InstantiateRequired(const std::string& name, Zorvan::Node* parent) {
    Zorvan::Node* node = Utils::UI::UiUtil::InstantiateTemplate(name, parent);
    if (!node) throw std::runtime_error("the template " + name + " of the account screens is missing");
    return *node;
}

} // namespace

Zorvan::Node& AccountSdkUIFacade::GetCloudSaveCanvas() {
    const std::string name = "AccountsCanvas";
    // The search goes by name, so the template must yield a node with this name. Otherwise each
    // call would create another canvas.
    if (Zorvan::Node* present = Zorvan::Scenes::FindByName(name)) return *present;
    Zorvan::Node& canvas = InstantiateRequired(name, nullptr);
    // Without this, a change of the scene would take the canvas away together with the login
    // window below it.
    Zorvan::Scenes::Keep(canvas);
    return canvas;
}

AccountSdkUIFacade& AccountSdkUIFacade::GetAccountSdkUIFacade() {
    if (auto* present = Zorvan::Scenes::Find<AccountSdkUIFacade>()) return *present;
    return InstantiateRequired("LoginWindow", &GetCloudSaveCanvas()).Add<AccountSdkUIFacade>();
}

// Because the node is found by the name of the class, renaming a view class also means renaming
// its node in the template. The view is recorded in screens as well, on which the initial hiding
// and GetAccountisActiveAndEnabled rely.
template<class View> View* AccountSdkUIFacade::AddScreen() {
    View& view = UI::FindWidget(GetNode(), Zorvan::TypeOf<View>.GetName())->template Add<View>();
    screens.push_back(&view);
    return &view;
}

void AccountSdkUIFacade::InitView() {
    CloudSaveInfoBtn = BindButton(GetNode(), "CloudSaveInfoBtn", &AccountSdkUIFacade::ClickInfoBtn);
    AccountInformationBtn = BindButton(GetNode(), "AccountInformationBtn", &AccountSdkUIFacade::ClickDataBtn);
    _accountLoginView = AddScreen<UI::AccountLoginView>();
    _phoneRegisteView = AddScreen<UI::PhoneRegisteView>();
    _changeEmailView = AddScreen<UI::ChangeEmailView>();
    _emailLoginRegisteView = AddScreen<UI::EmailLoginRegisteView>();
    _accountInformationView = AddScreen<UI::AccountInformationView>();
    _accountChangePasswordView = AddScreen<UI::AccountChangePasswordView>();
    _commonPhoneVerifyView = AddScreen<UI::CommonPhoneVerifyView>();
    _cloudSaveInfoView = AddScreen<UI::CloudSaveInfoView>();
    // Needs both screens, so it must come after the AddScreen calls that create them.
    _accountInformationView->SetPhoneVerifyView(_commonPhoneVerifyView);

    Subscribe();
    ShowRightBottom();
    // No screen is visible at first. ShowPasswordLoginUI, an event or a click on a corner button
    // shows one later.
    for (UI::AccountView* screen : screens) screen->HideView();
    AccountView::InitView();
}

template<class... Arguments>
void AccountSdkUIFacade::ListenTo(UI::NewUIEventEnum event, Zorvan::Callback<Arguments...> handler) {
    Utils::EventSystem::AddListener(event, handler);
    // The clean-up captures the same handler that was added, so that it can be found again for the
    // removal. Without this step, the event system would keep a handler that points to a destroyed
    // facade.
    AtCleanUp([event, handler] { Utils::EventSystem::RemoveListener(event, handler); });
}

void AccountSdkUIFacade::Subscribe() {
    using Self = AccountSdkUIFacade;
    using Event = UI::NewUIEventEnum;
    using Plain = Zorvan::Callback<>;
    using WithAccount = Zorvan::Callback<std::string>;
    // HideCloudSave is static, so this callback carries no object. The function looks up the
    // facade itself when it is called.
    ListenTo(Event::CloseCloudSaveView, Plain(&Self::HideCloudSave));
    ListenTo(Event::OpenPhoneRegisteView, Plain(this, &Self::OpenPhoneRegisteView));
    ListenTo(Event::OpenChangeAccountPasswordView, WithAccount(this, &Self::OpenChangePasswordView));
    ListenTo(Event::OpenLoginView, WithAccount(this, &Self::OpenLoginView));
    ListenTo(Event::CloseLoginView, Plain(this, &Self::CloseAccountLoginView));
    ListenTo(Event::OpenChangeEmailView, Plain(this, &Self::OpenChangeEmailView));
    ListenTo(Event::AddUseAccount, WithAccount(this, &Self::AddUsedAccount));

    // These hooks are objects with their own argument types, unlike the events above, which are
    // identified by an enum value. Listen also removes its handlers when the view is destroyed.
    Listen(SdkEvents::LogoutAction, &Self::LogOut);
    Listen(Utils::CommonUiUtil::FocusCheckAction, &Self::FoucusAction);
    Listen(Utils::CloudSaveUiUtil::AddAccountViewAction, &Self::AddUsedAccount);
    Listen(Utils::CloudSaveUiUtil::OpenBindPhoneViewAction, &Self::OpenBindPhoneViewAction);
    Listen(Utils::CloudSaveUiUtil::OpenLoginViewAction, &Self::OpenLoginViewAction);
    Listen(SdkEvents::LoginResultAction, &Self::OnLoginResult);
}

// Works through the canvas group and leaves the node active. Opacity alone isn't enough, because
// an invisible window could still catch clicks meant for the game, so the two interaction flags
// change along with it.
void AccountSdkUIFacade::SetVisible(bool isVisible) {
    auto& group = Utils::UI::UiUtil::GetOrAddComponent<Zorvan::CanvasGroup>(GetNode());
    group.alpha = isVisible ? 1 : 0;
    group.isInteractable = isVisible;
    group.blocksPointer = isVisible;
    Active = isVisible;
}

void AccountSdkUIFacade::ShowPasswordLoginUI() {
    const AccountStateManager& manager = *AccountStateManager::Instance;
    const bool isLoggedIn = manager.HasLoggedIn();
    LogOutcome("InitChildView", isLoggedIn);
    if (manager.OnlyLoginByOAuth() && !isLoggedIn) HideRightBottom();

    // Null means that neither form is wanted, and the loop then hides both. For example, if the
    // player is logged out, passwords are allowed and LoginPlaneType is PhoneOrEmail, the loop
    // shows _accountLoginView and hides _emailLoginRegisteView.
    const UI::LoginViewBase* wanted = isLoggedIn || manager.OnlyLoginByOAuth() ? nullptr : &GetLoginView();
    for (auto* view : std::initializer_list<UI::LoginViewBase*>{_accountLoginView, _emailLoginRegisteView}) {
        if (view == wanted)
            view->ShowView();
        else
            view->HideView();
    }
    // This doesn't depend on which form is shown, so a banned player gets the message whether
    // logged in or not.
    if (manager.State.User.Banned) ShowToast(Localize::Translate(LegacyErrCode::Account_forbidden), 2);
}

void AccountSdkUIFacade::ClickInfoBtn() {
    // The two corner buttons open screens that replace each other, so each handler hides the
    // other's screen first.
    _accountInformationView->HideView();
    _cloudSaveInfoView->ShowView();
}

void AccountSdkUIFacade::ClickDataBtn() {
    _cloudSaveInfoView->HideView();
    _accountInformationView->ShowView();
}

void AccountSdkUIFacade::ShowRightBottom() {
    const auto& rules = AccountStateManager::Instance->Config->Distro.AdditionalRules;
    // The additional rules are optional. If there are none, the button is shown, and only rules
    // that switch it off hide it.
    UI::SetShown(CloudSaveInfoBtn, !rules || rules->ShowCloudInfoButton);
    UI::SetShown(AccountInformationBtn, true);
}

void AccountSdkUIFacade::HideRightBottom() {
    UI::SetShown(CloudSaveInfoBtn, false);
    UI::SetShown(AccountInformationBtn, false);
}

bool AccountSdkUIFacade::GetAccountisActiveAndEnabled(bool isIgnorerightbottombtn) const {
    // A Ptr tests as false once its view is destroyed, so such screens are skipped.
    if (std::ranges::any_of(screens, [](const auto& screen) { return screen && screen->IsActiveAndEnabled(); }))
        return true;
    return !isIgnorerightbottombtn &&
           (CloudSaveInfoBtn->GetNode().IsActive() || AccountInformationBtn->GetNode().IsActive());
}

// Reads the state at each call, so the result can differ between calls. Each type other than
// PhoneOrEmail leads to the email form.
UI::LoginViewBase& AccountSdkUIFacade::GetLoginView() const {
    if (AccountStateManager::Instance->State.View.LoginPlaneType == LoginPlaneType::PhoneOrEmail)
        return *_accountLoginView;
    return *_emailLoginRegisteView;
}

UI::AccountView& AccountSdkUIFacade::GetRegisteView() const {
    if (AccountStateManager::Instance->State.View.RegisterPlaneType == RegisterPlaneType::Phone)
        return *_phoneRegisteView;
    // The email form serves for both login and registration, so GetLoginView can return the same
    // object.
    return *_emailLoginRegisteView;
}

void AccountSdkUIFacade::SetAccount(const std::string& account) { GetLoginView().SetAccount(account); }

void AccountSdkUIFacade::OpenPhoneRegisteView() { _phoneRegisteView->ShowView(); }

void AccountSdkUIFacade::OpenChangePasswordView(const std::string& account) {
    _accountChangePasswordView->ShowView({account});
}

void AccountSdkUIFacade::OpenLoginView(const std::string& account) {
    GetLoginView().ShowView();
    // An empty account means that none was given, as in OpenLoginViewAction, and the form then
    // keeps what it has. The account is set after ShowView, so that it wins over anything that
    // showing the form may put into the field.
    if (!account.empty()) SetAccount(account);
}

void AccountSdkUIFacade::CloseAccountLoginView() { GetLoginView().HideView(); }

void AccountSdkUIFacade::OpenChangeEmailView() { _changeEmailView->ShowView(); }

void AccountSdkUIFacade::AddUsedAccount(const std::string& account) { GetLoginView().AddUsedAccounts(account); }

void AccountSdkUIFacade::OpenBindPhoneViewAction(const Utils::CommonUiUtil::Action& callback) {
    _accountInformationView->ClickBindPhoneBtn();
    _accountInformationView->SetHideBindPhoneCallback(callback);
}

void AccountSdkUIFacade::LogOut(bool logoutSuccess) {
    // A failed logout leaves the screens as they are.
    if (!logoutSuccess) return;
    _phoneRegisteView->HideView();
    // Without logins by password there is no form to go back to, so the whole window becomes
    // invisible.
    if (AccountStateManager::Instance->OnlyLoginByOAuth()) HideView();
}

void AccountSdkUIFacade::OnLoginResult(const AccountEventResult& result) { LogOutcome("OnLoginResult", result.IsOk()); }

void AccountSdkUIFacade::FoucusAction(const Utils::CommonUiUtil::Action& action) {
    if (action) FocusActionList.Add(action);
}

void AccountSdkUIFacade::OnFocus(bool hasFocus) {
    // The list is swapped for an empty one before its actions run. Each action therefore runs
    // once, and an action that calls FoucusAction again is queued for the next return to the
    // window.
    if (hasFocus) std::exchange(FocusActionList, {})();
}

} // namespace Quorlimend::Services::Accounts::Sdk
