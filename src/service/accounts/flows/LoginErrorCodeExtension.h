#pragma once

#include <string>

#include "service/accounts/state/LoginResult.h"

namespace Quorlimend::Services::Accounts {

/// Puts the reasons why a login fails into words.
class LoginErrorCodeExtension {
public:
    /// Returns the text in the player's language.
    static std::string Localize(LoginErrorCode code);
};

} // namespace Quorlimend::Services::Accounts
