#pragma once

#include "tree/spell/TimeAffector.h"

namespace Zorvan {
class ParticleSystem;
}

namespace Zorvan::Game {

/// The probe of a stop that the particles themselves have caused.
class FPyroAffectorProbeContext : public FProbeContext {
    ZORVAN_CLASS(FPyroAffectorProbeContext, FProbeContext)
};

/// Plays a particle system. Finishing stops it from emitting; the last particle stops the affector.
class PyroAffectorLeaf : public TimeAffectorLeaf {
    ZORVAN_CLASS(PyroAffectorLeaf, TimeAffectorLeaf)
public:
    Ptr<ParticleSystem> emitterComponent;

    /// Plays the particle system, together with the systems below it if the probe is not null.
    void Play(FProbe* probe) override;
    void Finish(FProbe* probe) override;
    void EmitterStopped() { Stop(particleProbeContext); }

private:
    Ref<FPyroAffectorProbeContext> particleProbeContext = MakeRef<FPyroAffectorProbeContext>();
};

/// Gives its affector the particle system, and tells it when the last particle is gone.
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
/// A particle affector on an object, with a leaf of its own whose hooks content fills.
class PyroAffectorConcreteBranch : public AuthoredAffector<PyroAffectorBranch, PyroAffectorLeaf> {
    ZORVAN_CLASS(PyroAffectorConcreteBranch, AuthoredAffector<PyroAffectorBranch, PyroAffectorLeaf>)
};

} // namespace Zorvan::Game
