#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/platform/SystemLanguage.h"
#include "service/core/QuorlimendServiceCore.h"

namespace Quorlimend::Services::Accounts {
class AccountSdk;
class AccountSdkConfigBuilder;
struct Mail;
} // namespace Quorlimend::Services::Accounts

namespace Generated::QuorlimendSdkClient {

/// The game's one way into the maker's services. It is made by the first Bootstrap and lives as long as the process.
/// Main thread only.
///
///     const auto service = co_await QuorlimendService::Bootstrap(SystemLanguage::English);
///     const auto now = co_await service->Core->GetUtcDateTimeFromRemoteServer().First();
class QuorlimendService {
public:
    using GameConfig = DuveRed::Config::GameConfig;
    using BootTask = Zorvan::Task<std::shared_ptr<QuorlimendService>>;

    /// No request takes longer, its answer included.
    static constexpr std::chrono::seconds RequestTimeLimit{10};

    /// These two are null until their integration is added.
    std::shared_ptr<Quorlimend::Services::Accounts::AccountSdk> Accounts;
    std::shared_ptr<Quorlimend::Services::Accounts::Mail> Mail;
    std::shared_ptr<GameConfig> Config;
    std::shared_ptr<Quorlimend::Services::Core::QuorlimendServiceCore> Core;

    /// Starts the service layer with the configuration that came with the game. The task fails when the configuration
    /// cannot be read or the setting "endpoint" is no https address; a dead server does not fail it. Later calls give
    /// the same facade at once, unless its start-up failed: then that is run again.
    static BootTask Bootstrap(Zorvan::SystemLanguage language);
    /// Takes the configuration from a plain JSON file of the game's content.
    static BootTask Bootstrap(std::string src, Zorvan::SystemLanguage language);
    static BootTask _Bootstrap(std::shared_ptr<GameConfig> config, Zorvan::SystemLanguage language);
    static BootTask _Bootstrap(std::shared_ptr<GameConfig> config, std::string language);
    /// Throws a std::logic_error before the first Bootstrap.
    static QuorlimendService& GetSdk();

    QuorlimendService(const std::string& endpoint, std::shared_ptr<GameConfig> config, const std::string& language);

    // The accounts module defines the integrations, so only a program that links it can add them.

    QuorlimendService& AddAccountsIntegration();
    /// The function may change the configuration that the accounts are started with.
    QuorlimendService& AddAccountsIntegration(
        const std::function<void(Quorlimend::Services::Accounts::AccountSdkConfigBuilder&)>& buildOptions);
    QuorlimendService& AddMailIntegration();

    QuorlimendService& SwitchCoreLanguage(Zorvan::SystemLanguage language);
    /// Sets a header that goes with every later request.
    void AddContext(const std::string& key, const std::string& value);
    /// Makes a style write 64-bit integers as texts, as the account service expects them.
    static void AddEssentialConverters(Zorvan::JsonStyle& settings) { settings.writesLongAsText = true; }

private:
    std::shared_ptr<Zorvan::HttpClient> _httpClient;
    bool needsStartUp = true;
};

} // namespace Generated::QuorlimendSdkClient
