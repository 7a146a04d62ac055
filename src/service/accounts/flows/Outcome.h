#pragma once

#include <string>

namespace Quorlimend::Services::Accounts::Sdk {

/// The result of an operation in the account screens, with a message for the player. Don't log the message: it can
/// contain the player's email address or phone number.
struct Outcome {
    bool ok = false;
    std::string message{};
    /// Whether the player has seen the message already, for example in a dialog. If true, no toast shows the message
    /// again.
    bool isTold = false;
};

} // namespace Quorlimend::Services::Accounts::Sdk
