/*
 * Turns a dash into a push away from whatever has hit the role. GetDashRole and GetDashTarget look
 * for the hit in the probe, and each falls back to the plain dash's answer when it finds none.
 * StartTransport and FinishTransport switch the stun on and off around the move.
 */
#include "game/effects/KnockBack.h"

#include "engine/core/Describe.h"
#include "game/ammo/AmmoTarget.h"
#include "game/roles/BattleRole.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BattleKnockBackSourceBranch) {
    ZORVAN_OPTIONAL(knockBack);
    type.Main("knockBack");
}

BattleKnockBackLeaf::BattleKnockBackLeaf() : stunStateLeaf(New<FloatAttributeLeaf>(1.0f)) {
    SetDashDefine(New<FDashDefine>());
    GetDashDefine()->stay = 0.2f;
}

void BattleKnockBackLeaf::StartTransport(BattleRoleBranch& role, FProbe* probe) {
    DashLeaf::StartTransport(role, probe);
    role.GetRole()->GetBodyBehavior()->SetStunState(stunStateLeaf, true);
}

void BattleKnockBackLeaf::FinishTransport(BattleRoleBranch& role, FProbe* probe) {
    DashLeaf::FinishTransport(role, probe);
    role.GetRole()->GetBodyBehavior()->SetStunState(stunStateLeaf, false);
}

BattleRoleBranch* BattleKnockBackLeaf::GetDashRole(FProbe* probe) const {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    return hit ? hit->GetTargetRole() : DashLeaf::GetDashRole(probe);
}

Vec2 BattleKnockBackLeaf::GetDashTarget(BattleRoleBranch& role, FProbe* probe) const {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    if (!hit || !hit->GetObject()) return DashLeaf::GetDashTarget(role, probe);
    const Vec3 away = role._slots._pivot->GetPosition() - hit->GetObject()->GetNode().GetPosition();
    // The hit gives only the direction, and the length comes from GetDistance(). With a distance
    // of 2 and a hit 3 units to the left of the pivot, at the same height and depth, the target is
    // 2 units to the right of the role's node.
    return Vec2(role.GetNode().GetPosition()) + Vec2(Normalized(away)) * GetDistance();
}

SpellLeaf* BattleKnockBackSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    return MakeDashFor<BattleKnockBackLeaf>(leaf, knockBack);
}

} // namespace Zorvan::Game
