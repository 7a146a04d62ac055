/*
 * Shakes one node of a role sideways and moves its collider the opposite way, so that hits still
 * land in the same place. Play starts a routine that displaces the node at intervals, and Settle
 * puts it back. `restPosition` is both the place to return to and the sign that a shake is
 * running.
 */
#include "game/effects/HitShake.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "game/roles/CommonRole.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FHitShakeEffectData, slot, duration, period, strength, attenuate);
ZORVAN_DESCRIBE(HitShakeEffectSourceBranch) {
    ZORVAN_OPTIONAL(shake);
    type.Main("shake");
}

CommonRoleBranch* HitShakeEffectLeaf::GetRole() const { return GetServedRole<CommonRoleBranch>(*this); }

void HitShakeEffectLeaf::Construct() {
    SpellLeaf::Construct();
    // Without data, role or slot node, `shakeNode` stays null and Play starts no shake.
    if (shakeData && GetRole()) shakeNode = GetRole()->GetSlotNode(shakeData->slot);
    if (shakeNode) collider = shakeNode->Get<Collider>();
}

void HitShakeEffectLeaf::Init(FProbe* probe) {
    SpellLeaf::Init(probe);
    // Ends a shake that was still running when the role returned to the pool.
    if (restPosition) GetObject()->StopRoutine(shakeTask);
    Settle();
}

void HitShakeEffectLeaf::Play(FProbe* probe) {
    SpellLeaf::Play(probe);
    if (shakeNode && !restPosition && shakeNode->IsActiveInHierarchy()) GetObject()->StartRoutine(shakeTask, Shake());
}

Routine HitShakeEffectLeaf::Shake() {
    restPosition = shakeNode->GetLocalPosition();
    float strength = shakeData->strength, direction = 1;
    for (float shakeTime = 0, playTime = 0; playTime < shakeData->duration;) {
        const float deltaTime = GetRole()->GetDeltaTime();
        playTime += deltaTime;
        // The first jolt comes after a full period and has full strength. With a strength of 0.1
        // and an attenuation of 0.03, the jolts are 0.1, -0.07, 0.04, -0.01 and then 0.
        if ((shakeTime += deltaTime) > shakeData->period) {
            shakeTime = 0;
            Displace(strength * direction);
            direction = -direction;
            strength = std::max(strength - shakeData->attenuate, 0.0f);
        }
        co_await NextFrame();
    }
    Settle();
}

// `distance` counts from the rest position, but the collider is corrected by the step from the
// current position. From -0.1 to 0.1 the step is 0.2, and at a scale of 2 the offset changes by
// -0.1, because it is measured in the node's scaled space. The steps add up to zero once the node
// is back.
void HitShakeEffectLeaf::Displace(float distance) {
    const Vec3 position = *restPosition + Vec3(distance, 0, 0);
    const float step = position.x - shakeNode->GetLocalPosition().x;
    if (collider) collider->SetOffset(collider->GetOffset() - Vec2(step / shakeNode->GetLocalScale().x, 0));
    shakeNode->SetLocalPosition(position);
}

void HitShakeEffectLeaf::Settle() {
    // Displace reads `restPosition`, so it must run before the reset.
    if (restPosition && shakeNode) Displace(0);
    restPosition.reset();
}

SpellLeaf* HitShakeEffectSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe* probe) {
    auto* effect = NewFor<HitShakeEffectLeaf>(leaf);
    // Construct looks up the slot in this data, so it must be set first.
    effect->shakeData = shake;
    effect->Construct();
    return effect;
}

} // namespace Zorvan::Game
