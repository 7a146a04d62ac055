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

/// The entry point to the game's server: accounts, mails and the services in Core. Bootstrap creates the only instance,
/// which lives until the program ends. Main thread only.
///
///     const auto service = co_await QuorlimendService::Bootstrap(SystemLanguage::English);
///     const auto now = co_await service->Core->GetUtcDateTimeFromRemoteServer().First();
class QuorlimendService {
public:
    using GameConfig = DuveRed::Config::GameConfig;
    using BootTask = Zorvan::Task<std::shared_ptr<QuorlimendService>>;

    /// The time limit for a request to the server, including the download of the whole answer.
    static constexpr std::chrono::seconds RequestTimeLimit{10};

    /// Null until AddAccountsIntegration is called.
    std::shared_ptr<Quorlimend::Services::Accounts::AccountSdk> Accounts;
    std::shared_ptr<Quorlimend::Services::Accounts::Mail> Mail; ///< Null until AddMailIntegration is called.
    std::shared_ptr<GameConfig> Config;
    std::shared_ptr<Quorlimend::Services::Core::QuorlimendServiceCore> Core;

    /// Starts the service layer with the configuration that comes with the game. The task fails if the configuration
    /// can't be read, or if the setting "endpoint" is not an https address. Later calls return the same service.
    static BootTask Bootstrap(Zorvan::SystemLanguage language);
    /// Starts the service layer with a configuration from a JSON asset. src is the asset's path.
    static BootTask Bootstrap(std::string src, Zorvan::SystemLanguage language);
    static BootTask _Bootstrap(std::shared_ptr<GameConfig> config, Zorvan::SystemLanguage language);
    static BootTask _Bootstrap(std::shared_ptr<GameConfig> config, std::string language);
    /// Returns the service. Throws a std::logic_error if Bootstrap was not called yet.
    static QuorlimendService& GetSdk();

    QuorlimendService(const std::string& endpoint, std::shared_ptr<GameConfig> config, const std::string& language);

    // The functions below are defined in service/accounts, so only a program that links service/accounts can call them.

    /// Starts the account system and sets the member Accounts.
    QuorlimendService& AddAccountsIntegration();
    /// Starts the account system and sets the member Accounts. buildOptions can change the configuration first.
    QuorlimendService& AddAccountsIntegration(
        const std::function<void(Quorlimend::Services::Accounts::AccountSdkConfigBuilder&)>& buildOptions);
    /// Sets the member Mail. The game never calls this.
    QuorlimendService& AddMailIntegration();

    /// Sets the language in which the server answers. The game never calls this.
    QuorlimendService& SwitchCoreLanguage(Zorvan::SystemLanguage language);
    /// Adds an HTTP header to all later requests. The game never calls this.
    void AddContext(const std::string& key, const std::string& value);
    /// Makes JSON write 64-bit integers as text, as the account service expects. The game never calls this.
    static void AddEssentialConverters(Zorvan::JsonStyle& settings) { settings.writesLongAsText = true; }

private:
    std::shared_ptr<Zorvan::HttpClient> _httpClient;
    bool needsStartUp = true;
};

} // namespace Generated::QuorlimendSdkClient
