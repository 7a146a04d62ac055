/*
 * Moves a role a short way away from the object that has hit it, spread over several frames. Play
 * finds the hit in the probe and starts Push as a routine on the role, and Push runs until the
 * duration is used up or the role dies.
 */
#include "game/effects/Recoil.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "game/ammo/AmmoTarget.h"
#include "game/roles/BattleRole.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(RecoilSourceBranch, distance, duration);

void RecoilLeaf::Play(FProbe* probe) {
    SpellLeaf::Play(probe);
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    BattleRoleBranch* role = hit && hit->GetObject() ? hit->GetTargetRole() : nullptr;
    if (!role || !role->GetNode().IsActiveInHierarchy()) return;
    role->StartRoutine(Push(*role, role->GetPivotPosition() - Vec2(hit->GetObject()->GetNode().GetPosition())));
}

Routine RecoilLeaf::Push(BattleRoleBranch& role, Vec2 direction) const {
    // A duration of 0 never enters the loop, so the division by duration below is not reached.
    for (float left = duration; left > 0;) {
        co_await NextFrame(); // by then it is known whether the hit has killed the role
        if (!role.IsAlive()) break;
        // The last step is cut to the time that is left. With a duration of 0.08 and frames of
        // 0.05 seconds, the steps are 0.05 and 0.03, and their shares add up to the whole
        // distance.
        const float time = std::min(left, Time::GetDelta());
        role.movement->MoveDelta(direction, distance * time / duration);
        left -= time;
    }
}

SpellLeaf* RecoilSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    auto* recoil = NewFor<RecoilLeaf>(leaf);
    recoil->distance = distance;
    recoil->duration = duration;
    recoil->Construct();
    return recoil;
}

} // namespace Zorvan::Game
