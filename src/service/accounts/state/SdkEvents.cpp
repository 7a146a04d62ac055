#include "service/accounts/state/SdkEvents.h"

#include "engine/core/Describe.h"
#include "service/accounts/utils/CallGuarded.h"
#include "service/common/ServiceReset.h"

namespace Quorlimend::Services::Accounts {

namespace {

/// Calls the hook if it is set. The hook is passed by value, because a handler may replace the original while it runs.
template<class Hook, class... Arguments> void CallHook(Hook hook, const Arguments&... arguments) {
    if (hook) hook(arguments...);
}

std::optional<std::string> AskProvider(const SdkEvents::Hook<std::string()>& provider) {
    return provider ? std::optional(provider()) : std::nullopt;
}

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    using E = SdkEvents;
    E::OnInitialized = E::OnShowPrivacyPolicy = E::OnClickBindApple = E::OnClickBindGoogle = nullptr;
    E::OnDisAgreePrivacy = nullptr;
    E::SignUpResultAction = E::RenewResultAction = nullptr;
    E::OnAccountChange = nullptr;
    E::OnGetLocalDeviceId = E::OnGetLocalDataId = nullptr;
    E::OnGetLegencyAvailable = nullptr;
}));

} // namespace

void SdkEvents::Initialized() const { CallHook(OnInitialized); }
void SdkEvents::DisAgreePrivacy(const std::string& extra) const { CallHook(OnDisAgreePrivacy, extra); }
void SdkEvents::ShowPrivacyPolicy() const { CallHook(OnShowPrivacyPolicy); }
void SdkEvents::ClickBindApple() const { CallHook(OnClickBindApple); }
void SdkEvents::ClickBindGoogle() const { CallHook(OnClickBindGoogle); }

std::optional<std::string> SdkEvents::GetLocalDeviceId() const { return AskProvider(OnGetLocalDeviceId); }
std::optional<std::string> SdkEvents::GetLocalDataId() const { return AskProvider(OnGetLocalDataId); }
bool SdkEvents::GetLegencyAvailable() const { return OnGetLegencyAvailable && OnGetLegencyAvailable(); }

void SdkEvents::OnLoginResultAction(const AccountEventResult& accountEventResult) const {
    Utils::CallGuarded("CloudSavaLoginResultAction", [&] { LoginResultAction(accountEventResult); });
}

void SdkEvents::OnLogoutAction(bool e) const {
    Utils::CallGuarded("LogOutAction", [&] { LogoutAction(e); });
}

void SdkEvents::OnSignUpResultAction(const AccountEventResult& accountEventResult) const {
    Utils::CallGuarded("RegisteResultAction", [&] { CallHook(SignUpResultAction, accountEventResult); });
}

void SdkEvents::OnAccountChanged(const LoginResult& result) const {
    Utils::CallGuarded("OnChangeAccount", [&] { CallHook(OnAccountChange, result); });
}

void SdkEvents::OnRenewResultAction(const AccountEventResult& accountEventResult) const {
    Utils::CallGuarded("RenewResultAction", [&] { CallHook(RenewResultAction, accountEventResult); });
}

} // namespace Quorlimend::Services::Accounts
