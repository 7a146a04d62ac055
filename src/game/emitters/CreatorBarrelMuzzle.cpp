/*
 * Starts shots at the node of the muzzle's own object, or at the pivot if it has no object.
 */
#include "game/emitters/CreatorBarrelMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CreatorBarrelMuzzleSourceBranch);

FTransform CreatorBarrelMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float, float, FProbe*) {
    return GetObject() ? FTransform(GetObject()->GetNode()) : pivot;
}

} // namespace Zorvan::Game
