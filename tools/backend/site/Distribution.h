#pragma once

namespace Zorvan::Backend {

/// The distribution that came with the game. It is read anew at each call.
struct Distribution {
    /// Whether players may log in without an account. Throws if the file cannot be read.
    static bool AllowsGuests();
};

} // namespace Zorvan::Backend
