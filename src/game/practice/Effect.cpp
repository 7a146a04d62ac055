/*
 * Ends an effect after its set time by ruining its owner, and writes the damage of a hit into a
 * damage number.
 */
#include "game/practice/Effect.h"

#include "engine/core/Describe.h"
#include "engine/core/Text.h"
#include "engine/render/WorldText.h"
#include "game/practice/Fighter.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(EffectLeaf) {}
ZORVAN_DESCRIBE(EffectBranch) { type.Field("duration", &EffectBranch::duration); }
ZORVAN_DESCRIBE(DamageNumberBranch) { type.Field("text", &DamageNumberBranch::text); }

void EffectLeaf::Finished(FProbe* probe) {
    ParticleLeaf::Finished(probe);
    GetOwner()->Ruin(probe);
}

void EffectBranch::Construct() {
    // The leaf needs its time before it is constructed and its timer is created.
    leaf->SetDuration(duration);
    Concrete::Construct();
    leaf->CreateTimer();
}

void DamageNumberBranch::Spawned(FProbe* probe) {
    const auto* hit = FindProbe<FHitProbeContext>(probe);
    GetNode().SetRotation(Quat(1, 0, 0, 0)); // it leaves with the shot's own direction
    // Without a hit in the probe, the number keeps its old text.
    if (hit && text) text->SetText(Format("{0:0}", hit->GetDamage()));
    EffectBranch::Spawned(probe);
}

} // namespace Zorvan::Game
