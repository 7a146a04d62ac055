#pragma once

#include <string>

#include "service/accounts/flows/Outcome.h"
#include "service/accounts/state/LoginResult.h"

namespace Quorlimend::Services::Accounts {

/// Tells the player how a login went.
class GenericLoginResultExtensions {
public:
    /// Shows a toast, or a dialog for a ban. An account that was typed and does not exist gets a dialog too, and is
    /// handed to the registration form.
    static Sdk::Outcome ShowUINotification(const LoginResult& result, const std::string& account = "");
};

} // namespace Quorlimend::Services::Accounts
