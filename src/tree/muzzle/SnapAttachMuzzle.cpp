/*
 * Picks the start of a shot from the attach node alone, whatever its band and width, with the
 * pivot as fallback.
 */
#include "tree/muzzle/SnapAttachMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SnapAttachMuzzleBranch, SnapAttachMuzzleSourceBranch);

FTransform SnapAttachMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float, float, FProbe*) {
    return attachSlot ? FTransform(*attachSlot) : pivot;
}

} // namespace Zorvan::Game
