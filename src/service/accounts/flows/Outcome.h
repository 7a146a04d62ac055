#pragma once

#include <string>

namespace Quorlimend::Services::Accounts::Sdk {

/// How a flow has ended, and what the player is told about it. The message may hold the player's address, so a view
/// logs only the flag.
struct Outcome {
    bool ok = false;
    std::string message{};
    /// The player has read the message already, for example in a dialog, so no toast repeats it.
    bool isTold = false;
};

} // namespace Quorlimend::Services::Accounts::Sdk
