#pragma once

#include "tree/ammo/Particle.h"

namespace Zorvan::Game {

class LineTrailBranch;

/// An effect that is nothing but a trail. It lasts until its time is over.
class LineTrailParticleLeaf : public ParticleLeaf {
    ZORVAN_CLASS(LineTrailParticleLeaf, ParticleLeaf)
public:
    Ptr<LineTrailBranch> trailBranch;

    void Construct() override;
    void Spawned(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Finished(FProbe* probe) override;
};

/// The root of the object of an effect that is a trail.
class LineTrailParticleBranch : public Concrete<ParticleBranch, LineTrailParticleLeaf> {
    ZORVAN_CLASS(LineTrailParticleBranch, Concrete<ParticleBranch, LineTrailParticleLeaf>)
public:
    void Construct() override;
    void OnFrame() override { leaf->Update(GetDeltaTime(), nullptr); }

private:
    Ptr<LineTrailBranch> _trail;
    /// Seconds for which the trail lasts.
    float duration = 0;
};

} // namespace Zorvan::Game
