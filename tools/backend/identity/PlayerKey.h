#pragma once

#include <string>

namespace Zorvan::Backend {

/// Names a player to the identity server.
struct PlayerKey {
    std::string id; ///< This is the id of an account, or of a device.
    std::string game;

    bool IsValid() const {
        constexpr std::size_t longest = 256;
        return !id.empty() && !game.empty() && id.size() <= longest && game.size() <= longest;
    }
};

} // namespace Zorvan::Backend
