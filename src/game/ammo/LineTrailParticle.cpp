/*
 * Runs an effect that is only a trail: the branch hands its trail and duration to the leaf, which
 * emits the trail at spawn, updates it and ruins its owner at the end.
 */
#include "game/ammo/LineTrailParticle.h"

#include "engine/core/Describe.h"
#include "game/ammo/LineTrail.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(LineTrailParticleBranch) {
    ZORVAN_REQUIRED(_trail);
    ZORVAN_OPTIONAL(duration);
}

void LineTrailParticleLeaf::Construct() {
    ParticleLeaf::Construct();
    // A duration of 0.01 or less, such as the default 0, creates no timer.
    if (durationValue > 0.01f) CreateTimer();
}

void LineTrailParticleLeaf::Spawned(FProbe* probe) {
    ParticleLeaf::Spawned(probe);
    trailBranch->Emit(GetObject()->GetNode().GetRight(), probe);
}

void LineTrailParticleLeaf::Update(float deltaTime, FProbe* probe) {
    ParticleLeaf::Update(deltaTime, probe);
    trailBranch->UpdateTrail();
}

void LineTrailParticleLeaf::Finished(FProbe* probe) {
    ParticleLeaf::Finished(probe);
    GetOwner()->Ruin(probe);
}

void LineTrailParticleBranch::Construct() {
    // Both values are set before the base class runs, because the leaf's Construct reads
    // durationValue.
    leaf->trailBranch = _trail;
    leaf->durationValue = duration;
    Concrete::Construct();
}

} // namespace Zorvan::Game
