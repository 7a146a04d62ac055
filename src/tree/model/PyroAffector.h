#pragma once

#include "tree/spell/TimeAffector.h"

namespace Zorvan {
class ParticleSystem;
}

namespace Zorvan::Game {

/// The probe that a PyroAffectorLeaf passes to its stop hook when the last particle is gone.
class FPyroAffectorProbeContext : public FProbeContext {
    ZORVAN_CLASS(FPyroAffectorProbeContext, FProbeContext)
};

/// Plays a particle system. Finish stops the system from emitting. The affector stops when the last particle is gone.
class PyroAffectorLeaf : public TimeAffectorLeaf {
    ZORVAN_CLASS(PyroAffectorLeaf, TimeAffectorLeaf)
public:
    Ptr<ParticleSystem> emitterComponent;

    /// Plays the particle system. If `probe` is not null, also plays the systems on all descendants of the system's
    /// node.
    void Play(FProbe* probe) override;
    void Finish(FProbe* probe) override;
    void EmitterStopped() { Stop(particleProbeContext); }

private:
    Ref<FPyroAffectorProbeContext> particleProbeContext = MakeRef<FPyroAffectorProbeContext>();
};

/// A component that gives a PyroAffectorLeaf its particle system, and tells the leaf when the last particle is gone.
class PyroAffectorBranch : public AffectorBranch {
    ZORVAN_CLASS(PyroAffectorBranch, AffectorBranch)
public:
    void Construct() override;
    void OnParticlesStopped() override;
    PyroAffectorLeaf* GetLeaf() const { return LeafAs<PyroAffectorLeaf>(); }
    ParticleSystem* GetEmitterComponent() const;

private:
    Ptr<ParticleSystem> emitter;
};
/// A PyroAffectorBranch that creates its own leaf. Content sets what the leaf's hooks play.
class PyroAffectorConcreteBranch : public AuthoredAffector<PyroAffectorBranch, PyroAffectorLeaf> {
    ZORVAN_CLASS(PyroAffectorConcreteBranch, AuthoredAffector<PyroAffectorBranch, PyroAffectorLeaf>)
};

} // namespace Zorvan::Game
