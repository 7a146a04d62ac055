#pragma once

#include <string>

namespace Quorlimend::Services::Accounts::Sdk {

/// The result of an operation in the account screens, with a message for the player. Don't log the message: it can
/// contain the player's email address or phone number.
struct Outcome {
    bool ok = false;
    std::string message{};
    /// Whether the login form should wait for another password, because the last one was wrong or sent too soon.
    bool awaitsPassword = false;
};

} // namespace Quorlimend::Services::Accounts::Sdk
