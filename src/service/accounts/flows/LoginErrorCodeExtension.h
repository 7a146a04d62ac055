#pragma once

#include <string>

#include "service/accounts/state/LoginResult.h"

namespace Quorlimend::Services::Accounts {

/// Describes the reasons why a login has failed.
class LoginErrorCodeExtension {
public:
    /// Returns a message for this error code in the player's language.
    static std::string Localize(LoginErrorCode code);
};

} // namespace Quorlimend::Services::Accounts
