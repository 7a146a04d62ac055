/*
 * Carries out what a hit sets off. StrikeLeaf finds the hit among the probes, works out the
 * damage, writes it back into the hit and hands that to the fighter's Hurt. FlashLeaf starts a
 * routine that fades the material of the owner's sprite over several frames, and ShakeLeaf passes
 * its strength to ViewShake.
 */
#include "game/practice/HitSpells.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"
#include "game/practice/Fighter.h"
#include "game/practice/ViewShake.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(StrikeLeaf) {}
ZORVAN_DESCRIBE(StrikeBranch) { type.Field("damage", &StrikeBranch::damage); }
ZORVAN_DESCRIBE(FlashLeaf) {}
ZORVAN_DESCRIBE(FlashBranch) {
    type.Field("color", &FlashBranch::color);
    type.Field("duration", &FlashBranch::duration);
}
ZORVAN_DESCRIBE(ShakeLeaf) {}
ZORVAN_DESCRIBE(ShakeBranch) { type.Field("strength", &ShakeBranch::strength); }

void StrikeLeaf::Play(FProbe* probe) {
    AttackerLeaf::ExecutePlay(probe);
    auto* hit = FindProbe<FHitProbeContext>(probe);
    if (!hit || !hit->GetTarget()) return;
    record->SetParent(hit);
    record->SetValue(damage.Get());
    // The value is read back from the record afterwards, so what BuildDamage changes in it reaches
    // Hurt.
    BuildDamage(record);
    hit->SetDamage(record->GetValue());
    hit->GetTarget()->GetLeaf()->Hurt(*hit);
}

void StrikeBranch::Construct() {
    leaf->SetDamage(damage);
    Concrete::Construct();
}

void FlashBranch::Construct() {
    Concrete::Construct();
    body = GetOwner()->GetNode().GetBelow<SpriteRenderer>();
}

void FlashLeaf::Play(FProbe* probe) {
    SpellLeaf::Play(probe);
    // Two fades would write the same material in turn, so the old one ends before the new one
    // starts at full strength.
    routine.Stop();
    GetObject()->StartRoutine(routine, Fade());
}

Routine FlashLeaf::Fade() {
    auto& flash = static_cast<FlashBranch&>(*GetObject());
    if (!flash.body) co_return;
    Material& material = flash.body->GetMaterial();
    material.SetColor("_FlashColor", flash.color);
    // With a duration of 0.12, the strength after 0.03 seconds is 0.75. A duration of zero skips
    // the loop, and with it the division.
    for (float time = 0; time < flash.duration; time += Time::GetDelta()) {
        material.SetFloat("_FlashStrength", 1 - time / flash.duration);
        co_await NextFrame();
    }
    material.SetFloat("_FlashStrength", 0);
}

void ShakeLeaf::Play(FProbe* probe) {
    SpellLeaf::Play(probe);
    ViewShake::Shake(static_cast<ShakeBranch&>(*GetObject()).strength);
}

} // namespace Zorvan::Game
