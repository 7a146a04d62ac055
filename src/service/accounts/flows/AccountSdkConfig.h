#pragma once

#include <functional>
#include <memory>

#include "service/core/QuorlimendServiceCore.h"

namespace Quorlimend::Services::Accounts {

/// What the accounts are started with.
struct AccountSdkConfig {
    std::shared_ptr<Services::Core::QuorlimendServiceCore> Core;
    std::shared_ptr<DuveRed::Config::GameConfig> Config;
};

/// Lets the game change its configuration, or put another in its place, before the accounts start.
class AccountSdkConfigBuilder {
public:
    using Action = std::function<void(AccountSdkConfigBuilder&)>;

    std::shared_ptr<DuveRed::Config::GameConfig> Config;

    explicit AccountSdkConfigBuilder(std::shared_ptr<DuveRed::Config::GameConfig> config) : Config(std::move(config)) {}

    AccountSdkConfigBuilder& Run(const Action& action) {
        action(*this);
        return *this;
    }
    /// Returns the configuration as the action has left it.
    static std::shared_ptr<DuveRed::Config::GameConfig> Build(std::shared_ptr<DuveRed::Config::GameConfig> config,
                                                              const Action& action) {
        return AccountSdkConfigBuilder(std::move(config)).Run(action).Config;
    }
};

} // namespace Quorlimend::Services::Accounts
