/*
 * Starts shots at the hero and falls back to the pivot while there is no hero.
 */
#include "game/emitters/SnipeHeroMuzzle.h"

#include "engine/core/Describe.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SnipeHeroMuzzleSourceBranch) { DescribeSlot(type, "targetRole"); }

FTransform SnipeHeroMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float, float, FProbe*) {
    const HeroBranch* hero = HeroBranch::Get();
    // The whole transform is replaced, so the rotation also follows the hero's node.
    return hero ? FTransform(GetRoleNode(*hero, muzzleData)) : pivot;
}

} // namespace Zorvan::Game
