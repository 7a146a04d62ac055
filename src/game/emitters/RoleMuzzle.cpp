/*
 * Places shots on roles or turns them toward roles. The sources copy their slot settings into the
 * muzzle through Equip, and GetRoleNode later resolves the slot on the role that the muzzle finds.
 * That role comes from the hit in the probe, the enemy director, a radar or the hero. Each muzzle
 * overrides only the position, the rotation, the slot or the whole transform.
 */
#include "game/emitters/RoleMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/TransformExtention.h"
#include "game/ammo/CommonBullet.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/roles/Radar.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/RandomRotate.h"
#include "game/spells/ServedRole.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRoleSlotMuzzleData, slot);
ZORVAN_RECORD(FTargetRoleMuzzleData, rotateToNormal);
ZORVAN_DESCRIBE(FaceNearTargetMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }
ZORVAN_DESCRIBE(RandomEnemyMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }
ZORVAN_DESCRIBE(RadarNearTargetMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }
ZORVAN_DESCRIBE(RoleSlotMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }
ZORVAN_DESCRIBE(SnipeHeroMuzzleSourceBranch) { DescribeSlot(type, "targetRole"); }
ZORVAN_FIELDS(TargetRoleMuzzleSourceBranch, muzzle, _targetRole);

namespace {

// Without a director nothing is visited. Dead enemies are passed on as well, which is why
// FindNearestEnemy checks IsAlive itself.
template<class Visit> void ForEachOtherEnemy(const CommonRoleBranch* except, Visit&& visit) {
    const EnemyDirectorLeaf* director = EnemyDirectorLeaf::Get();
    if (!director) return;
    for (const EnemyPawnChunk* pawn : director->GetEnemyPawns())
        if (EnemyBranch* enemy = pawn ? pawn->GetEnemyObject() : nullptr; enemy && enemy != except) visit(*enemy);
}

} // namespace

Node& GetRoleNode(const CommonRoleBranch& role, const FRoleSlotMuzzleData& data) {
    Node* slot = role.GetSlotNode(data.slot.Get());
    // A role that has no node for the slot stands in with its own node, so callers need no null
    // check.
    return slot ? *slot : role.GetNode();
}

EnemyBranch* FindNearestEnemy(const Node& from, const CommonRoleBranch* except) {
    const Vec2 position = from.GetPosition();
    EnemyBranch* nearest = nullptr;
    float least = std::numeric_limits<float>::infinity();
    ForEachOtherEnemy(except, [&](EnemyBranch& enemy) {
        // Squares are enough for ranking: offsets of (3, 4) and (0, 6) give 25 and 36, so the
        // first enemy is nearer.
        const float distance = LengthSquared(enemy.GetPivotPosition() - position);
        if (distance >= least || !enemy.IsAlive()) return;
        least = distance;
        nearest = &enemy;
    });
    return nearest;
}

Quat FaceNearTargetMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe* probe) {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    const Node& own = GetObject()->GetNode();
    // The role that was hit is left out, or the shot could turn straight back to it. Enemies are
    // ranked by their pivots, while the shot is aimed at the slot in muzzleData.
    const EnemyBranch* next = hit ? FindNearestEnemy(own, hit->GetTargetRole()) : nullptr;
    if (!next) return RandomRotateSpellLeaf::RandRotation();
    return TransformExtention::Rotation2D(GetRolePosition(*next) - own.GetPosition());
}

Quat RandomEnemyMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe* probe) {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    const BattleRoleBranch* from = hit ? hit->GetTargetRole() : nullptr;
    // Clearing comes before the check of `from`, so that a call without a hit sees an empty list
    // and not the enemies of an earlier shot.
    nextRoleList.clear();
    if (from) ForEachOtherEnemy(from, [this](EnemyBranch& enemy) { nextRoleList.push_back(&enemy); });
    if (nextRoleList.empty()) return RandomRotateSpellLeaf::RandRotation();
    // The list is filled only if `from` is set, so both roles exist here. The direction runs from
    // the slot of the hit role to the same slot of the chosen enemy.
    return TransformExtention::Rotation2D(GetRolePosition(*CollectionExtention::RandomElement(nextRoleList)) -
                                          GetRolePosition(*from));
}

Vec3 RadarNearTargetMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    const auto* role = GetServedRole<BattleRoleBranch>(*this);
    const RadarBranch* radar = role ? role->_radar.Get() : nullptr;
    // The search starts at the slot of the muzzle's own role. If role, radar or target is missing,
    // the pivot's position is used.
    const CommonRoleBranch* target = radar ? radar->FindNearTarget(GetRoleNode(*role, muzzleData)) : nullptr;
    return target ? GetRolePosition(*target) : pivot.position;
}

Node* RoleSlotMuzzleLeaf::GetSlot(float, float, FProbe* probe) {
    // The muzzle's own branch comes before the probe's. The first one whose root leaf can find
    // slots decides, even if it returns null for this slot.
    for (const Branch* branch : {GetBranch(), probe ? probe->GetBranch() : nullptr})
        if (const auto* finder = branch ? Cast<IRoleSlotFinder>(branch->GetRootLeaf()) : nullptr)
            return finder->GetSlotNode(muzzleData.slot.Get());
    return nullptr;
}

FTransform SnipeHeroMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float, float, FProbe*) {
    const HeroBranch* hero = HeroBranch::Get();
    // The rotation is taken from the hero's node too, not just the position.
    return hero ? FTransform(GetRoleNode(*hero, muzzleData)) : pivot;
}

FTransform TargetRoleMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width,
                                              FProbe* probe) {
    if (!probe) return MuzzleLeaf::GetTransform(pivot, attachSlot, band, width, probe);
    const auto* hit = probe->Get<FAmmoTargetProbeContext>();
    // A hit names its bullet. Without one, the probe's own object is used if it is a bullet.
    const CommonBulletBranch* bullet = hit ? hit->GetBullet() : Cast<CommonBulletBranch>(probe->GetObject());
    FTransform place;
    if (hit && hit->GetTargetRole())
        place = FTransform(GetRoleNode(*hit->GetTargetRole(), muzzleData));
    else if (bullet)
        place = FTransform(bullet->GetNode());

    // The bullet is needed here even if the hit role has set the place, because only the bullet
    // knows its creator.
    const FProbe* creator = targetData.rotateToNormal && bullet ? bullet->GetCreator() : nullptr;
    // The direction is creator minus place: with the creator at (2, 2) and the place at (5, 2) it
    // is (-3, 0), back toward the creator.
    if (creator && creator->GetObject())
        place.rotation = TransformExtention::Rotation2D(creator->GetObject()->GetNode().GetPosition() - place.position);
    return place;
}

void TargetRoleMuzzleSourceBranch::Equip(TargetRoleMuzzleLeaf& leaf) {
    // Here `muzzle` holds the turning and `_targetRole` the slot, so both must be copied.
    leaf.targetData = muzzle;
    leaf.muzzleData = _targetRole;
}

} // namespace Zorvan::Game
