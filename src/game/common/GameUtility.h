#pragma once

#include <string>
#include <vector>

#include "engine/physics/Physics.h"

namespace Zorvan::Game {

/// What stops an object that is thrown: nothing, only walls, or walls and blocks.
enum class EmitBlockType { None = 0, Wall = 1, Block = 2 };

/// Small helpers that any part of the game may need.
class GameUtility {
public:
    /// Returns the place where a thrown object stops. The object flies from `start` to `position`. If there is an
    /// obstacle on the way, the object stops `blockOffset` units before it. The function overwrites `contactFilter` and
    /// `raycastResults`, which the caller can reuse for many calls. `rotation` has no effect.
    static Vec3 GetBlockPosition(Vec3 start, Vec3 position, const Quat& rotation, EmitBlockType emitBlock,
                                 float blockOffset, ContactFilter& contactFilter,
                                 std::vector<RaycastHit>& raycastResults);
    /// Opens an address in the player's browser. If the address does not begin with http:// or https://, adds https://.
    static void OpenURL(std::string url);
};

} // namespace Zorvan::Game
