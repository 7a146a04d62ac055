#pragma once

#include <functional>
#include <memory>

#include "service/core/QuorlimendServiceCore.h"

namespace Quorlimend::Services::Accounts {

/// The parameters of AccountSdk::Bootstrap.
struct AccountSdkConfig {
    std::shared_ptr<Services::Core::QuorlimendServiceCore> Core;
    std::shared_ptr<DuveRed::Config::GameConfig> Config;
};

/// Passed to the callback of QuorlimendService::AddAccountsIntegration, which can change or replace Config before the
/// account system starts.
class AccountSdkConfigBuilder {
public:
    using Action = std::function<void(AccountSdkConfigBuilder&)>;

    std::shared_ptr<DuveRed::Config::GameConfig> Config;

    explicit AccountSdkConfigBuilder(std::shared_ptr<DuveRed::Config::GameConfig> config) : Config(std::move(config)) {}

    AccountSdkConfigBuilder& Run(const Action& action) {
        action(*this);
        return *this;
    }
    /// Lets the action change the configuration, and returns the changed configuration.
    static std::shared_ptr<DuveRed::Config::GameConfig> Build(std::shared_ptr<DuveRed::Config::GameConfig> config,
                                                              const Action& action) {
        return AccountSdkConfigBuilder(std::move(config)).Run(action).Config;
    }
};

} // namespace Quorlimend::Services::Accounts
