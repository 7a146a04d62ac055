#pragma once

#include <string>
#include <vector>

#include "engine/physics/Physics.h"

namespace Zorvan::Game {

/// What stops an object that is thrown to the place where it is to appear: nothing, walls, or walls and blocks.
enum class EmitBlockType { None = 0, Wall = 1, Block = 2 };

/// Small helpers that any part of the game may need.
class GameUtility {
public:
    /// Returns where an object comes to rest that is thrown from `start` to `position`. An obstacle stops it
    /// `blockOffset` units earlier. The filter and the list of results are the caller's, so that they can be reused,
    /// and the rotation has no effect.
    static Vec3 GetBlockPosition(Vec3 start, Vec3 position, const Quat& rotation, EmitBlockType emitBlock,
                                 float blockOffset, ContactFilter& contactFilter,
                                 std::vector<RaycastHit>& raycastResults);
    /// Opens an address in the player's browser. One without http:// or https:// gets https://.
    static void OpenURL(std::string url);
};

} // namespace Zorvan::Game
