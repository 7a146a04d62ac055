/*
 * Ties the life of an affector to a particle system. The branch hands its emitter to the leaf in
 * Construct, and the leaf starts and stops it. Finish does not end the affector: that happens when
 * OnParticlesStopped reaches the leaf's EmitterStopped.
 */
#include "tree/model/PyroAffector.h"

#include "engine/core/Describe.h"
#include "engine/render/ParticleSystem.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(PyroAffectorBranch, emitter);
ZORVAN_DESCRIBE(PyroAffectorConcreteBranch) { DescribeHooks(type); }

void PyroAffectorLeaf::Play(FProbe* probe) {
    TimeAffectorLeaf::Play(probe);
    if (emitterComponent) emitterComponent->Play(probe != nullptr);
}

void PyroAffectorLeaf::Finish(FProbe* probe) {
    TimeAffectorLeaf::Finish(probe);
    if (emitterComponent) emitterComponent->Stop();
}

void PyroAffectorBranch::Construct() {
    AffectorBranch::Construct();
    if (GetLeaf()) GetLeaf()->emitterComponent = emitter;
}

void PyroAffectorBranch::OnParticlesStopped() {
    if (GetLeaf()) GetLeaf()->EmitterStopped();
}

ParticleSystem* PyroAffectorBranch::GetEmitterComponent() const { return emitter; }

} // namespace Zorvan::Game
