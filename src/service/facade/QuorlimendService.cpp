#include "service/facade/QuorlimendService.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/net/WebAddress.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"
#include "service/config/SdkConfigManager.h"
#include "service/core/ConfigManager.h"
#include "service/transport/IPUtil.h"

namespace Generated::QuorlimendSdkClient {

using Quorlimend::Services::Core::ConfigManager;
using Quorlimend::Services::Core::QuorlimendServiceCore;
using Zorvan::SystemLanguage;
using BootTask = QuorlimendService::BootTask;

namespace {

/// The only QuorlimendService, or null before the first Bootstrap. Never freed, since requests may still be running
/// while the program ends.
auto& Sdk = *new std::shared_ptr<QuorlimendService>;

/// Destroys the QuorlimendService and resets the global settings that its constructor has changed. Called by
/// ServiceReset.
void ForgetFacade() {
    Sdk.reset();
    Zorvan::ServerTrust::SetCallback(nullptr);
    Zorvan::Network::SetReachable(std::nullopt);
}

ZORVAN_AT_START(Zorvan::ServiceReset::Add(&ForgetFacade));

/// Returns the service setting "endpoint". Throws std::invalid_argument unless it is an https address, since passwords
/// are sent there.
std::string ReadEndpoint() {
    const std::string endpoint = Zorvan::ServiceSettings::Get("endpoint").AsText();
    if (Zorvan::ToLower(endpoint).starts_with("https://")) return endpoint;
    const std::invalid_argument refusal("the service setting \"endpoint\" must be an https address");
    Zorvan::Log::Error(refusal.what());
    throw refusal;
}

bool IsOnThisMachine(const std::string& endpoint) {
    const std::string host = Zorvan::ToLower(Zorvan::WebAddress::Parse(endpoint).host);
    return host == "localhost" || host == "::1" ||
           (host.starts_with("127.") && Quorlimend::Utils::IPUtil::IsAddress(host));
}

} // namespace

BootTask QuorlimendService::Bootstrap(SystemLanguage language) {
    // As a coroutine, this function reports a missing configuration through the task instead of throwing here.
    co_return co_await _Bootstrap(DuveRed::Config::SdkConfigManager::GetGameConfig(), language);
}

BootTask QuorlimendService::Bootstrap(std::string src, SystemLanguage language) {
    return _Bootstrap(ConfigManager::From(src), language);
}

BootTask QuorlimendService::_Bootstrap(std::shared_ptr<GameConfig> config, SystemLanguage language) {
    return _Bootstrap(std::move(config), std::string(Zorvan::GetName(language)));
}

BootTask QuorlimendService::_Bootstrap(std::shared_ptr<GameConfig> config, std::string language) {
    if (!Sdk) Sdk = std::make_shared<QuorlimendService>(ReadEndpoint(), std::move(config), language);
    const auto service = Sdk;
    if (!std::exchange(service->needsStartUp, false)) co_return service;
    try {
        co_await service->Core->EnsureInitialized();
    } catch (...) {
        service->needsStartUp = true;
        throw;
    }
    co_return service;
}

QuorlimendService& QuorlimendService::GetSdk() {
    if (Sdk) return *Sdk;
    const std::logic_error tooEarly("先调用初始化");
    Zorvan::Log::Error(tooEarly.what());
    throw tooEarly;
}

QuorlimendService::QuorlimendService(const std::string& endpoint, std::shared_ptr<GameConfig> config,
                                     const std::string& language)
    : Config(std::move(config)), Core(std::make_shared<QuorlimendServiceCore>(endpoint, language, Config)) {
    _httpClient = Core->Context.PrepareHttpClient(Core->Client.Client.AsHttpClient());
    _httpClient->timeout = RequestTimeLimit;
    Quorlimend::RPC::RPCClient::InstallGlobalStrictQuorlimendCertificateValidation();
    // A server on this machine can be reached even without a network connection.
    if (IsOnThisMachine(endpoint)) Zorvan::Network::SetReachable(true);
}

QuorlimendService& QuorlimendService::SwitchCoreLanguage(SystemLanguage language) {
    Core->Context.SetGameLang(std::string(Zorvan::GetName(language)));
    return *this;
}

void QuorlimendService::AddContext(const std::string& key, const std::string& value) {
    _httpClient->EditDefaultHeaders([&](Zorvan::HttpHeaders& headers) { headers.Set(key, value); });
}

} // namespace Generated::QuorlimendSdkClient
