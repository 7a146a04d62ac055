#pragma once

#include <string>

#include "service/accounts/flows/Outcome.h"
#include "service/accounts/state/LoginResult.h"

namespace Quorlimend::Services::Accounts {

/// Shows the player the result of a login.
class GenericLoginResultExtensions {
public:
    /// Shows the result of a login in a toast, or in a dialog if the player is banned. If `account` is not registered,
    /// shows a dialog and fills the account into the registration form.
    static Sdk::Outcome ShowUINotification(const LoginResult& result, const std::string& account = "");
};

} // namespace Quorlimend::Services::Accounts
