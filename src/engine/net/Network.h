#pragma once

#include <optional>

namespace Zorvan {

/// Tells whether this machine is connected to a network. With this, an error can be shown at once instead of after a
/// time-out.
class Network {
public:
    /// Returns false if the machine has network hardware but is not connected. Returns true if it has no network
    /// hardware, since it can still reach servers on the same machine.
    static bool IsReachable();
    /// Makes IsReachable return this value. With nullopt, it returns the real state of this machine's network again.
    static void SetReachable(std::optional<bool> reachable);
};

} // namespace Zorvan
