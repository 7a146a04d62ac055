#pragma once

#include <string>
#include <vector>

#include "engine/physics/Physics.h"
#include "tree/base/Names.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// The side on which somebody fights.
enum class CollisionGroup { None = 0, Hero = 1, Enemy = 2 };

/// What stops an emitted object on its way to the place where it is to appear: nothing, walls, or walls and blocks.
enum class EmitBlockType { None = 0, Wall = 1, Block = 2 };

/// Small services that belong to nobody in particular.
class GameUtility {
public:
    /// Where something comes to rest that is sent from start to position: there, or blockOffset short of the first
    /// obstacle. The filter and the list are the caller's, so that they can be kept; the rotation plays no part.
    static Vec3 GetBlockPosition(Vec3 start, Vec3 position, const Quat& rotation, EmitBlockType emitBlock,
                                 float blockOffset, ContactFilter& contactFilter,
                                 std::vector<RaycastHit>& raycastResults);
    /// In the player's browser. An address without http:// or https:// gets the latter.
    static void OpenURL(std::string url);
};

/// What screens ask about pictures.
class TextureExtention {
public:
    /// Icons whose name begins with "IconP" are shown in a slot's polygon instead of its square.
    static bool IsPolygonIcon(const Sprite* sprite);
};

} // namespace Zorvan::Game
