/*
 * Turns a shot along the line from the role that was hit to another enemy picked at random.
 * Without a hit role or another enemy, the direction is random.
 */
#include "game/emitters/RandomEnemyMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/TransformExtention.h"
#include "game/ammo/AmmoTarget.h"
#include "game/emitters/OtherEnemies.h"
#include "game/spells/RandomRotate.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RandomEnemyMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }

Quat RandomEnemyMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe* probe) {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    const BattleRoleBranch* from = hit ? hit->GetTargetRole() : nullptr;
    // The list outlives the call and holds raw pointers, so it is emptied even when there is no
    // hit. Otherwise enemies from an earlier shot would be picked.
    nextRoleList.clear();
    if (from) ForEachOtherEnemy(from, [this](EnemyBranch& enemy) { nextRoleList.push_back(&enemy); });
    if (nextRoleList.empty()) return RandomRotateSpellLeaf::RandRotation();
    return TransformExtention::Rotation2D(GetRolePosition(*CollectionExtention::RandomElement(nextRoleList)) -
                                          GetRolePosition(*from));
}

} // namespace Zorvan::Game
