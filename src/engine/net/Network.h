#pragma once

#include <optional>

namespace Zorvan {

/// Whether this machine has a network at all, to say so at once instead of waiting for a time-out.
class Network {
public:
    /// False only when the machine has network hardware and none of it is connected: one that talks just to itself
    /// counts as reachable.
    static bool IsReachable();
    /// Replaces the answer, or gives it back to the machine.
    static void SetReachable(std::optional<bool> reachable);
};

} // namespace Zorvan
