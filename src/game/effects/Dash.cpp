/*
 * Moves a role to a target within a fixed time, as a routine that runs on the owner. Play ends a
 * running dash, then starts a new one if there is a role and the owner is active. The routine
 * takes hold of the role, moves it frame by frame, waits for the rest time and releases it. The
 * field dashRoleObj marks a dash in progress, and both ways of ending a dash go through Release.
 */
#include "game/effects/Dash.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "game/roles/BattleRole.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FDashDefine, duration, stay, _distance, _animate);
ZORVAN_DESCRIBE(DashSourceBranch) {
    ZORVAN_OPTIONAL(_dash);
    type.Main("_dash");
}

DashLeaf::DashLeaf() : moveStateLeaf(New<FloatAttributeLeaf>(1.0f)) {}

void DashLeaf::Init(FProbe* probe) {
    BreakOff(probe); // releases the role if the owner returned to the pool during a dash
    TransportLeaf::Init(probe);
}

void DashLeaf::Play(FProbe* probe) {
    TransportLeaf::Play(probe);
    BreakOff(probe);
    if (GetDashRole(probe) && GetObject()->GetNode().IsActiveInHierarchy())
        GetObject()->StartRoutine(dashTask, Dash(probe));
}

void DashLeaf::BreakOff(FProbe* probe) {
    if (!dashRoleObj) return;
    GetObject()->StopRoutine(dashTask);
    Release(probe);
}

void DashLeaf::Release(FProbe* probe) {
    // Must come before the exchange, because ShowWalk needs dashRoleObj, which the exchange
    // clears.
    ShowWalk(false);
    if (BattleRoleBranch* role = std::exchange(dashRoleObj, nullptr)) FinishTransport(*role, probe);
}

void DashLeaf::ShowWalk(bool isWalking) {
    if (dashRoleObj && dashDefineData->_animate)
        dashRoleObj->GetRole()->GetBodyBehavior()->SetMoveState(moveStateLeaf, isWalking);
}

BattleRoleBranch* DashLeaf::GetDashRole(FProbe*) const { return GetServedRole<BattleRoleBranch>(*this); }

Vec2 DashLeaf::GetDashTarget(BattleRoleBranch& role, FProbe*) const {
    return Vec2(role.GetNode().GetPosition()) + role.GetAim()->GetInputDirection() * dashDefineData->_distance;
}

Routine DashLeaf::Dash(Ref<FProbe> probe) {
    const Ptr<BattleRoleBranch> role = dashRoleObj = GetDashRole(probe);
    StartTransport(*role, probe);
    ShowWalk(true);
    const float duration = dashDefineData->duration, distance = dashDefineData->_distance;
    // The target is fixed here, so steering during the dash does not change its course.
    const Vec2 target = GetDashTarget(*role, probe);
    auto isThere = [&] { return role && role->GetNode().IsActiveInHierarchy(); };

    float elapsed = 0;
    while (elapsed < duration && isThere()) {
        // The last step takes only the time that is left, so that the role moves equally far at every frame rate.
        const float share = Time::GetDelta() > 0 ? std::min(1.0f, (duration - elapsed) / Time::GetDelta()) : 0;
        const Vec2 direction = Normalized(target - Vec2(role->GetNode().GetPosition()));
        // With 1 unit in 0.05 seconds and frames of 0.02 seconds, the shares are 1, 1 and 0.5.
        // While the game time stands still, the share is 0, which also avoids a division by 0.
        role->movement->Move2D(direction, distance / duration * share);
        elapsed += Time::GetDelta();
        co_await NextFrame();
    }
    ShowWalk(false);
    // The role stays held during this wait. If it disappears or becomes inactive, the wait ends
    // early and the role is released at once.
    for (; elapsed < duration + dashDefineData->stay && isThere(); elapsed += Time::GetDelta()) co_await NextFrame();
    Release(probe);
}

void DashSourceBranch::DataLoaded() {
    TransportSourceBranch::DataLoaded();
    // The leaves receive only _dash, so the builder that was loaded into this component is passed
    // on through it.
    _dash->affectBulderSource = _affectBulder;
}

SpellLeaf* DashSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) { return MakeDashFor<DashLeaf>(leaf, _dash); }

} // namespace Zorvan::Game
