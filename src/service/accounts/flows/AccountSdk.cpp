/*
 * Runs the player's login: it first renews the stored session if that is wanted, and otherwise
 * goes by kind to the password form, the guest login or an app store's agent. These paths yield an
 * Observable of LoginResult, to which Login adds the shared last step, FinishLogin. Guest and
 * agent logins end in LoginByCredentialAndSendEvent, which raises the events of the shared
 * AccountStateManager, while the password path listens to such events to learn its result.
 * Bootstrap has to come first: it injects the texts, binds the UI hooks and sets StateManager,
 * which the login methods dereference without a check.
 */
#include "service/accounts/flows/AccountSdk.h"

#include <mutex>

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/net/Network.h"
#include "engine/platform/Platform.h"
#include "engine/ui/Button.h"
#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/flows/Feedback.h"
#include "service/accounts/flows/GenericLoginResultExtensions.h"
#include "service/accounts/flows/NativeListener.h"
#include "service/accounts/flows/ProfileRequest.h"
#include "service/accounts/flows/UserAuthExtensions.h"
#include "service/accounts/screens/AccountSdkUIFacade.h"
#include "service/accounts/screens/NewUIEventEnum.h"
#include "service/accounts/screens/kit/UITempMsg.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/accounts/state/SdkStateCache.h"
#include "service/accounts/texts/ConcreteLocalization.h"
#include "service/accounts/texts/LocalizedLabel.h"
#include "service/accounts/texts/TextStore.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/EventSystem.h"
#include "service/accounts/utils/ResourcesHelper.h"
#include "service/agents/AgentHub.h"
#include "service/common/ServiceReset.h"

namespace Quorlimend::Services::Accounts {

using DuveRed::Agent::SdkAgent;
using DuveRed::Agent::SdkError;
using Sdk::AccountSdkController;
using Sdk::AccountSdkUIFacade;
using Sdk::UI::NewUIEventEnum;
using Utils::CommonUiUtil;
using Zorvan::Callback;
using Zorvan::Observable;
using Zorvan::Observer;
namespace Phrases = Sdk::Phrases;

namespace {

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    Utils::EventSystem::Broadcast(NewUIEventEnum::CloseLoginView, false); // cancels a login whose form is still open
    // Drops the object that Bootstrap injected. The next Bootstrap injects a new one.
    Localize::Localization::GetInstance().Inject(nullptr);
}));

/// Adds the handlers of CommonUiUtil's hooks. They show the loading windows, dialogs and toasts of the account code.
void BindHooksToKit() {
    using Owner = CommonUiUtil::Owner;
    using Text = const std::string&;
    using Utils::UI::UiUtil;
    using Zorvan::Cast;
    using Zorvan::Node;

    // The hooks pass an Owner but UiUtil works on nodes, hence the Cast in these handlers. The
    // text that comes with a loading request is ignored.
    CommonUiUtil::ShowLoadingAction.Add(
        [](Owner owner, float seconds, Text) { UiUtil::ShowLoadingWindow(Cast<Node>(owner), seconds); });
    CommonUiUtil::HideLoadingAction.Add([](Owner owner) { UiUtil::HideLoadingWindow(Cast<Node>(owner)); });
    // Passes on whatever follows the owner, so one generic handler fits both dialog hooks even
    // where their argument lists differ.
    const auto showDialog = [](Owner owner, const auto&... parts) {
        UiUtil::ShowDialogWindow(Cast<Node>(owner), parts...);
    };
    CommonUiUtil::ShowDialogAction.Add(showDialog);
    CommonUiUtil::ShowNewDialogAction.Add(showDialog);
    CommonUiUtil::ShowMsgAction.Add([](Owner owner, Text message, float seconds) {
        Utils::UI::UITempMsg::ShowTmpMsg(Cast<Node>(owner), message, seconds);
    });
    // Bind takes the label by reference, so this hook must not be called with a null label.
    Utils::CloudSaveUiUtil::AddLocalizeAction.Add(
        [](Zorvan::AnyLabel* label, Text term) { Localize::LocalizedLabel::Bind(*label, term); });
}

// Ends the stream right after its value, so a login that uses this emits a single result. Complete
// has to come second, because a finished observer takes no more values.
template<class T> void DeliverLast(const Observer<T>& out, const T& value) {
    out.Next(value);
    out.Complete();
}

// The caller has already created the task, and the factory only hands out that same one. A second
// subscription therefore doesn't create a second request.
template<class T> Observable<T> ObserveTask(Zorvan::Task<T> task) {
    return Observable<T>::FromTask([task] { return task; });
}

/// Shows the loading window until the login emits its first result, or ends without a result.
Observable<LoginResult> BehindLoadingWindow(const Observable<LoginResult>& login,
                                            const AccountSdk::LoginOptions& options) {
    if (options.DisableLoadingScreen) return login;
    // The window opens on subscription and not when this function is called, so an Observable that
    // nobody subscribes to never covers the screen.
    return Observable<LoginResult>::Create([login](const Observer<LoginResult>& out) {
        // Remembers the parent, so that the window is hidden below the same node even if another
        // AccountSdk sets a new parent in the meantime.
        const auto owner = AccountSdkController::ShowLoadingTransformParent();
        CommonUiUtil::ShowLoadingWindow(owner, Sdk::LoadingSeconds, "");
        // All operations share one loading window. Hiding it twice could hide the window of the next operation.
        const auto hideOnce = [owner, isShown = std::make_shared<bool>(true)] {
            // The exchange clears the flag before hiding. With a result, the call from Do hides
            // the window, and the later call from OnClosed finds false and does nothing. The flag
            // is a shared_ptr because both copies of the lambda must see the change.
            if (std::exchange(*isShown, false)) CommonUiUtil::HideLoadingWindow(owner);
        };
        // Registered before subscribing, since the login may end during SubscribeWith. This call
        // covers logins that close without a result.
        out.OnClosed(hideOnce);
        login.Do([hideOnce](const LoginResult&) { hideOnce(); }).SubscribeWith(out);
    });
}

// Looks at the code only after IsOk has said no, so a success never matches.
bool HasFailedWith(const LoginResult& result, LoginErrorCode code) {
    return !result.IsOk() && result.Error.Error == code;
}

// Stays silent for Unauthenticated because Renew returns this code when no stored session fits the
// kind of login, which is no news to the player.
void NotifyUnlessUnauthenticated(const LoginResult& result) {
    if (!HasFailedWith(result, LoginErrorCode::Unauthenticated))
        GenericLoginResultExtensions::ShowUINotification(result);
}

// These two kinds share the password form, and Renew lets a session of one serve the other.
bool IsEmailOrPhone(UniversalSdkType kind) {
    return kind == UniversalSdkType::Email || kind == UniversalSdkType::Phone;
}

/// Returns the session that is stored on this device, or nothing if there is none or its token is empty.
std::optional<Session> FindStoredSession(const AccountStateManager& manager) {
    // The cache, its session and the token can each be missing. The checks run in this order
    // because each one guards the next access.
    const auto cached = Cache::GetSdkStateCache(manager.Core->Cache);
    if (!cached || !cached->Session || cached->Session->Token.empty()) return std::nullopt;
    return cached->Session;
}

/// Returns the server's error record if the exception is an ApiException, and otherwise nothing.
std::optional<Core::ErrorResponse> FindRefusal(const std::exception_ptr& error) {
    // An exception_ptr can only be examined by rethrowing it. Rethrowing a null one is undefined,
    // hence the check. Null and other exception types both end at nullopt.
    try {
        if (error) std::rethrow_exception(error);
    } catch (const Core::ApiException& exception) {
        return exception.Result;
    } catch (...) {
    }
    return std::nullopt;
}

/// Converts the name of a SystemLanguage to the name in the TextStore, where simplified Chinese is called "Chinese".
std::string ToStoreLanguage(std::string_view name) {
    // Other names pass unchanged, including "Chinese" itself, so converting a name twice does no
    // harm.
    return name == "ChineseSimplified" ? "Chinese" : std::string(name);
}

} // namespace

AccountSdk::AccountSdk() : Root(&AccountSdkUIFacade::GetCloudSaveCanvas()) {
    // Both parents belong to the one service behind AccountSdkController, so a newer AccountSdk
    // replaces them for the older ones as well.
    AccountSdkController::ShowLoadingTransformParent() = AccountSdkController::ShowLoadingCloudSaveParent() = Root;
    // The hooks are shared by the whole process. Binding them again for a second AccountSdk would
    // add a second set of handlers and show the windows twice.
    static std::once_flag isBound;
    std::call_once(isBound, &BindHooksToKit);
}

std::shared_ptr<AccountSdk> AccountSdk::Bootstrap(const AccountSdkConfig& config) {
    // Texts and resources are in place before the constructor and SwitchLanguage below touch the
    // screens and their language.
    Localize::Localization::GetInstance().Inject(std::make_shared<ConcreteLocalization>());
    Utils::ResourcesHelper::GetInstance().Inject(std::make_shared<Utils::ConcreteResources>());
    // std::make_shared can't reach the private constructor. A shared_ptr must own the object,
    // because Login calls shared_from_this.
    const std::shared_ptr<AccountSdk> sdk(new AccountSdk());
    // StateManager is still null here, so this sets the language of the texts and doesn't write it
    // back to the context.
    sdk->SwitchLanguage(config.Core->Context.GetGameLang());

    auto& manager = AccountStateManager::Instance;
    // While an instance exists, config.Config is not used and the new AccountSdk joins the
    // existing state.
    if (!manager) {
        manager = std::make_shared<AccountStateManager>(config.Core, config.Config);
        NativeListener::Start(*manager);
        // Raised once Instance is set and the listener runs, so handlers can reach the manager
        // through Instance.
        manager->Events.Initialized();
    }
    sdk->StateManager = manager;
    return sdk;
}

AccountSdk::LoginOptions AccountSdk::GetDefaultLoginOptionsByLoginType(UniversalSdkType kind) {
    // For example, Steam gives AutoRenew true. AccountName gives false, so such a login skips the
    // stored session unless the caller sets AutoRenew.
    return {.Type = kind,
            .AutoRenew = IsEmailOrPhone(kind) || kind == UniversalSdkType::Steam || kind == UniversalSdkType::Guest};
}

Observable<LoginResult> AccountSdk::Login(LoginOptions options) {
    // Type must be filled in first, because the default for AutoRenew depends on it.
    if (!options.Type) options.Type = StateManager->Config->GetDefaultGrantTypeKey();
    if (!options.AutoRenew) options.AutoRenew = GetDefaultLoginOptionsByLoginType(*options.Type).AutoRenew;
    // This result leaves before FinishLogin is attached, so being offline doesn't log the agent
    // out.
    if (!Zorvan::Network::IsReachable())
        return Observable<LoginResult>::Return(UserAuthExtensions::MakeOfflineResult());

    // HasSession ignores the kind of the session. If a guest session is stored and Steam is asked
    // for, RenewOrLogin runs, Renew answers Unauthenticated, and a new Steam login follows unless
    // the options forbid it.
    const auto login = *options.AutoRenew && HasSession() ? RenewOrLogin(options) : LoginByUniversalType(options);
    // Holding self keeps this object alive until the login is over.
    return login.Do([self = shared_from_this()](const LoginResult& result) { self->FinishLogin(result); });
}

void AccountSdk::FinishLogin(const LoginResult& result) const {
    if (result.IsOk()) {
        NativeListener::WatchAgentLogout(*StateManager);
    } else if (HasFailedWith(result, LoginErrorCode::Unauthenticated) ||
               HasFailedWith(result, LoginErrorCode::UnExpectError)) {
        // Other failures, such as Cancelled or NativeClientError, leave the agent alone. The
        // pointer is null if there is no such agent.
        if (auto* agent = StateManager->GetAgentHub().GetAgent<DuveRed::Agent::BaseAccountAgent>())
            agent->callLogout("");
    }
}

Observable<LoginResult> AccountSdk::RenewOrLogin(const LoginOptions& options) {
    const auto renewal = BehindLoadingWindow(Renew(*options.Type), options);
    return renewal.SelectMany([self = shared_from_this(), options](const LoginResult& result) {
        // If the player has logged out, or logged in again, since the renewal began, the renewal must not undo that.
        const bool isOvertaken = HasFailedWith(result, LoginErrorCode::Cancelled);
        if (!isOvertaken) NotifyUnlessUnauthenticated(result);
        // Called for an overtaken renewal too, with false, and before a new login starts.
        if (options.AfterRenew) options.AfterRenew(result.IsOk());

        if (result.IsOk() || isOvertaken) return Observable<LoginResult>::Return(result);
        // The caller then sees the result of the new login instead of the failed renewal.
        if (!options.DisableAutoLoginAfterAutoRenew) return self->LoginByUniversalType(options);
        // Only Unauthenticated ends the local login state. After an offline result, for example,
        // the state is kept and only the failure is returned.
        if (HasFailedWith(result, LoginErrorCode::Unauthenticated)) self->StateManager->ExternalLogout();
        return Observable<LoginResult>::Return(result);
    });
}

Observable<LoginResult> AccountSdk::LoginByUniversalType(const LoginOptions& options) {
    ZORVAN_ASSERT(options.Type && options.AutoRenew); // Login has filled them in
    const UniversalSdkType kind = *options.Type;
    // Leaves Login directly if no renewal came first. After a failed renewal, it is thrown inside
    // the SelectMany callback above.
    if (kind == UniversalSdkType::Unknown) throw std::logic_error("invalid grantType config");
    if (!StateManager->AcceptLoginType(kind))
        return Observable<LoginResult>::Return(UserAuthExtensions::MakeUnsupportedKindResult());
    // No loading window here, as it would block the form in which the player has to type.
    // DisableLoadingScreen thus matters only for a renewal before this.
    if (IsEmailOrPhone(kind) || kind == UniversalSdkType::AccountName) return LoginByPasswordAuth();

    // Guests are told about every result, including Unauthenticated, which the agent path below
    // leaves out.
    if (kind == UniversalSdkType::Guest)
        return BehindLoadingWindow(LoginByGuestAuth(), options).Do([](const LoginResult& result) {
            GenericLoginResultExtensions::ShowUINotification(result);
        });
    // The stored session was not tried in this case, so the latest one is revoked before the agent
    // login replaces it.
    if (!*options.AutoRenew) UserAuthExtensions::RevokeLatestSessionOrDefault(StateManager->Client.UserProfile);
    return BehindLoadingWindow(LoginByAgent(kind, options.Extra), options).Do(&NotifyUnlessUnauthenticated);
}

Observable<LoginResult> AccountSdk::LoginByPasswordAuth() const {
    // Captures the manager and not this, so the callbacks work even if the AccountSdk is gone by
    // then.
    return Observable<LoginResult>::Create([manager = StateManager](const Observer<LoginResult>& out) {
        // Static, so that the callbacks can use the array after this function has returned,
        // without capturing it.
        static constexpr NewUIEventEnum closings[] = {NewUIEventEnum::CloseCloudSaveView,
                                                      NewUIEventEnum::CloseLoginView};
        // Closing either view counts as cancelling. Once a result has been delivered, the
        // listeners are removed, so a view that closes later changes nothing.
        const Callback<> onClose = [out] { DeliverLast(out, LoginResult::Err({LoginErrorCode::Cancelled})); };
        const Callback<const AccountEventResult&> onResult = [out, manager](const AccountEventResult& event) {
            // The event says only that the login worked. The state is read from the manager, which
            // therefore has to be updated before the event is raised.
            if (event.IsOk()) return DeliverLast(out, LoginResult::Ok(manager->State));
            const auto& failure = event.Error;
            // The event carries its code as a plain integer, so a server code that has no named
            // enumerator passes through unchanged.
            DeliverLast(
                out, LoginResult::Err({LoginErrorCode{failure.Error.ErrCode}, failure.Description, failure.Details}));
        };
        // The listeners are added before the form opens, so an early event is not missed.
        for (const NewUIEventEnum closing : closings) Utils::EventSystem::AddListener(closing, onClose);
        SdkEvents::LoginResultAction.Add(onResult);
        // Removing needs the callbacks that were added, so this lambda keeps copies of them.
        out.OnClosed([onClose, onResult] {
            for (const NewUIEventEnum closing : closings) Utils::EventSystem::RemoveListener(closing, onClose);
            SdkEvents::LoginResultAction.Remove(onResult);
        });

        AccountSdkUIFacade& screens = AccountSdkUIFacade::GetAccountSdkUIFacade();
        screens.ShowView();
        screens.ShowPasswordLoginUI();
    });
}

Observable<LoginResult> AccountSdk::LoginByGuestAuth() const {
    // The unique id is the whole credential: the id abc becomes {"UniqueId":"abc"}.
    const std::map<std::string, std::string> credential = {{"UniqueId", StateManager->Core->Context.GetUniqueId()}};
    return LoginByCredentialAndSendEvent(UniversalSdkType::Guest, Zorvan::ToJson(credential));
}

Observable<LoginResult> AccountSdk::LoginByAgent(UniversalSdkType kind, const std::string& extra) {
    // The server is asked only after the agent has answered, with the agent's JSON as the
    // credential.
    return AgentLogin(kind, extra).SelectMany([self = shared_from_this(), kind](const AgentLoginResult& answer) {
        // LoginByCredentialAndSendEvent isn't reached in this case, so ReportNativeFailure has to
        // raise the event itself.
        if (!answer.IsOk()) return Observable<LoginResult>::Return(self->ReportNativeFailure(kind, answer.Error));
        Zorvan::Log::Info("send login request, type: ", Zorvan::NameOf(kind));
        return self->LoginByCredentialAndSendEvent(kind, answer.Data.Json);
    });
}

LoginResult AccountSdk::ReportNativeFailure(UniversalSdkType kind, const SdkError& error) const {
    constexpr LoginErrorCode code = LoginErrorCode::NativeClientError;
    Zorvan::Log::Warning("login failed, native error: ", error.errorCode);
    // Keeps both codes: ErrCode holds our general one, and OriginErrCode the one that the agent
    // gave.
    const AccountFailResult reason{.SdkType = kind,
                                   .ErrCode = static_cast<std::int32_t>(code),
                                   .OriginErrCode = error.errorCode,
                                   .OriginErrMsg = error.message};
    StateManager->Events.OnLoginResultAction(AccountEventResult::Err({reason}));
    return LoginResult::Err(
        {.Error = code, .Exception = std::make_exception_ptr(NativeClientException(error.errorCode, error.message))});
}

Observable<LoginResult> AccountSdk::LoginByCredentialAndSendEvent(UniversalSdkType kind,
                                                                  const std::string& credential) const {
    const auto login = UserAuthExtensions::LoginByCredential(StateManager->Client.UserAuth, kind, credential);
    // Do runs before the result reaches the subscriber, so event listeners hear of the login
    // first.
    return login.Do([manager = StateManager, kind](const LoginResult& result) {
        if (result.IsOk()) return manager->Events.OnLoginResultAction(AccountEventResult::Ok({kind}));

        const LoginFailure& failure = result.Error;
        // These general values stay only if the server sent no error record. A record with code 5
        // and no message gives ErrCode 5 and an empty ErrMsg.
        AccountFailResult reason{kind, false, static_cast<std::int32_t>(LoginErrorCode::InternalError),
                                 "unknown exception"};
        if (const auto refusal = FindRefusal(failure.Exception)) {
            reason.ErrCode = refusal->Error;
            reason.ErrMsg = refusal->Msg.value_or("");
        } else {
            // There is no reply to quote here, so the log gets the address that was asked.
            Zorvan::Log::Error(manager->Client.UserAuth.BaseUrl);
        }
        manager->Events.OnLoginResultAction(
            AccountEventResult::Err({reason, failure.Description, failure.Details, failure.Exception}));
    });
}

Observable<AccountSdk::AgentLoginResult> AccountSdk::AgentLogin(UniversalSdkType kind, const std::string& extra) const {
    Zorvan::Log::Info("Call agentLogin");
    const Zorvan::Ptr hub(&StateManager->GetAgentHub());
    const Zorvan::Ptr asked(hub->GetAccountAgent(kind));
    if (!asked) throw std::logic_error("invalid agent config");

    return Observable<AgentLoginResult>::Create([hub, asked, extra](const Observer<AgentLoginResult>& out) {
        const auto isAnswer = [asked](const char* news, const SdkAgent& agent) {
            // The hub's callbacks serve all its agents. An answer from another agent is logged and
            // ignored, and the wait goes on.
            const bool isAsked = &agent == asked.Get();
            Zorvan::Log::Info(news);
            Zorvan::Log::Info("is the some agent: ", isAsked ? "True" : "False");
            if (isAsked) Zorvan::Log::Info("receive message in subject observer");
            return isAsked;
        };
        const Callback<const std::string&, SdkAgent&> onLogin = [=](const std::string& json, SdkAgent& agent) {
            if (isAnswer("receive agent callback", agent)) DeliverLast(out, AgentLoginResult::Ok({json}));
        };
        const Callback<const SdkError&, SdkAgent&> onLoginFail = [=](const SdkError& error, SdkAgent& agent) {
            if (!isAnswer("receive agent LoginFail callback", agent)) return;
            // Shown here and not in LoginByAgent, so that direct callers of AgentLogin get the
            // message too.
            Sdk::ShowToast(Sdk::DescribeFailedLogin(error.errorCode));
            DeliverLast(out, AgentLoginResult::Err(error));
        };
        hub->Callback.onLogin.Add(onLogin);
        hub->Callback.onLoginFail.Add(onLoginFail);
        out.OnClosed([hub, onLogin, onLoginFail] {
            // The hub may have been destroyed while the login was open.
            if (!hub) return;
            hub->Callback.onLogin.Remove(onLogin);
            hub->Callback.onLoginFail.Remove(onLoginFail);
        });
        // Comes last because an agent may answer before callLogin returns.
        asked->callLogin(extra);
    });
}

Observable<LoginResult> AccountSdk::Renew(UniversalSdkType loginType) const {
    const auto session = FindStoredSession(*StateManager);
    // A stored Phone session serves a request for Email and the other way round, but a stored
    // Guest session doesn't serve Steam.
    const bool isUsable =
        session && (session->LoginBy == loginType || (IsEmailOrPhone(session->LoginBy) && IsEmailOrPhone(loginType)));
    // Checked before the network, so a missing session gives Unauthenticated even when offline.
    if (!isUsable) return Observable<LoginResult>::Return(LoginResult::Err({LoginErrorCode::Unauthenticated}));
    // Login has checked this already, but Renew can also be called directly.
    if (!Zorvan::Network::IsReachable())
        return Observable<LoginResult>::Return(UserAuthExtensions::MakeOfflineResult());
    // Passes both kinds, since they can differ between email and phone.
    return ObserveTask(ProfileRequest::Renew(StateManager, loginType, session->LoginBy));
}

// Doesn't ask the server, so true doesn't mean that the server still accepts the session.
bool AccountSdk::HasSession() const { return FindStoredSession(*StateManager).has_value(); }

Observable<SdkState> AccountSdk::GetUserProfile(GetUserProfileMode mode) const {
    if (mode == GetUserProfileMode::Local) return Observable<SdkState>::Return(StateManager->State);
    return ObserveTask(ProfileRequest::Refresh(StateManager));
}

void AccountSdk::Logout(std::function<void()> onLogout, bool isNeedWarning) const {
    // The dialog may call this after Logout has returned, so the lambda owns the callback.
    const auto logOut = [onLogout = std::move(onLogout)] {
        AccountSdkController::LogoutAll();
        if (onLogout) onLogout();
    };
    if (!isNeedWarning) return logOut();
    // Cancel has no action, so onLogout isn't called if the player changes their mind.
    CommonUiUtil::ShowDialogWindow(AccountSdkController::ShowLoadingTransformParent(), Phrases::Warning(),
                                   Localize::Translate("cloudsave/confirm_logout", "确定退出登录？"),
                                   {Phrases::Confirm(), logOut}, {Phrases::Cancel(), nullptr});
}

void AccountSdk::SwitchLanguage(const std::string& name) {
    const std::string language = ToStoreLanguage(name);
    if (!Localize::TextStore::SetLanguage(language))
        Localize::TextStore::SetLanguage(ToStoreLanguage(GetName(Zorvan::Platform::Get().language)));
    // Stores the language that was asked for, even if the texts fell back to the device's.
    // "ChineseSimplified" is stored as "Chinese".
    if (StateManager) StateManager->Core->Context.SetGameLang(language);
}

void AccountSdk::SwitchLanguage(Zorvan::SystemLanguage language) { SwitchLanguage(std::string(GetName(language))); }

AccountSdk& AccountSdk::ShowAccountData() {
    AccountSdkUIFacade::GetAccountSdkUIFacade().ClickDataBtn();
    return *this;
}

void AccountSdk::HideAccountInformationBtn() const {
    AccountSdkUIFacade::GetAccountSdkUIFacade().AccountInformationBtn->GetNode().SetActive(false);
}

void AccountSdk::ShowMsg(const std::string& message) const { Sdk::ShowToast(message); }

} // namespace Quorlimend::Services::Accounts
