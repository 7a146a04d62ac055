/*
 * Places a shot on the nearest target known to the radar of the role that the muzzle serves.
 */
#include "game/emitters/RadarNearTargetMuzzle.h"

#include "engine/core/Describe.h"
#include "game/roles/BattleRole.h"
#include "game/roles/Radar.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RadarNearTargetMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }

Vec3 RadarNearTargetMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    const auto* role = GetServedRole<BattleRoleBranch>(*this);
    const RadarBranch* radar = role ? role->_radar.Get() : nullptr;
    // The same muzzleData is used twice: here for the part of the role from which the search
    // starts, then for the part of the target.
    const CommonRoleBranch* target = radar ? radar->FindNearTarget(GetRoleNode(*role, muzzleData)) : nullptr;
    return target ? GetRolePosition(*target) : pivot.position;
}

} // namespace Zorvan::Game
