/*
 * Connects the events of the app stores with the account state. Start adds the lasting handlers
 * once, while WatchAgentLogout adds the logout handler again after each login. The handlers find
 * the manager through AccountStateManager::Instance.
 */
#include "service/accounts/flows/NativeListener.h"

#include "engine/core/Log.h"
#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/flows/Feedback.h"
#include "service/accounts/flows/UserAuthExtensions.h"
#include "service/accounts/utils/CommonUiUtil.h"
#include "service/agents/AgentHub.h"

namespace Quorlimend::Services::Accounts {

using DuveRed::Agent::SdkAgent;

namespace {

/// The only app store in which players can switch to another user.
constexpr UniversalSdkType GameStoreChannel = UniversalSdkType::Channel15;

void OnSwitchUserHandle(const std::string& credential, SdkAgent&) {
    const auto manager = AccountStateManager::Instance;
    UserAuthExtensions::LoginByCredential(manager->Client.UserAuth, GameStoreChannel, credential)
        .Subscribe([manager](const LoginResult& result) {
            if (!result.IsOk()) {
                // Read before ExternalLogout, so that the store to log out from does not depend on
                // what the logout does to the session.
                const UniversalSdkType lastKind = manager->State.Session.LoginBy;
                manager->ExternalLogout();
                if (auto* agent = manager->GetAgentHub().GetAccountAgent(lastKind)) agent->callLogout("");
                Sdk::ShowToast(Localize::Translate("account/switch_user_fail", "切换账号失败"));
            }
            // Raised after a failure too, and then only after the old user has been logged out.
            manager->Events.OnAccountChanged(result);
        });
}

// The logout starts before the event is raised, so its listeners don't run ahead of it.
void OnDisAgreePrivacy(const std::string& extra) {
    Sdk::AccountSdkController::LogoutAll();
    AccountStateManager::Instance->Events.DisAgreePrivacy(extra);
}

void OnAgentLogout(SdkAgent&) {
    AccountStateManager::Instance->Logout();
    const std::string message = Sdk::Phrases::LoggedOut();
    Zorvan::Log::Info("Logout end (True, ", message, ")");
    Sdk::ShowToast(message);
    Utils::CommonUiUtil::HideLoadingWindow(Sdk::AccountSdkController::ShowLoadingTransformParent());
}

/// A constant, because Remove finds only copies of the Callback object that was added.
const Zorvan::Callback<SdkAgent&> agentLogoutHandler(&OnAgentLogout);

} // namespace

void NativeListener::Start(AccountStateManager& manager) {
    const Zorvan::Ptr hub(&manager.GetAgentHub());
    hub->Callback.onSwitchUser.Add(&OnSwitchUserHandle);
    hub->Callback.onDisAgreePrivacy.Add(&OnDisAgreePrivacy);
    // The event comes later, when the hub may be gone, so the Ptr is tested before use.
    manager.clearedEvent.Add([hub] {
        if (hub) hub->Callback.onLogout.Remove(agentLogoutHandler);
    });
}

// Removing before adding keeps one registration. After two logins without a logout between them, a
// logout at the store still runs the handler once.
void NativeListener::WatchAgentLogout(const AccountStateManager& manager) {
    auto& onLogout = manager.GetAgentHub().Callback.onLogout;
    onLogout.Remove(agentLogoutHandler);
    onLogout.Add(agentLogoutHandler);
}

} // namespace Quorlimend::Services::Accounts
