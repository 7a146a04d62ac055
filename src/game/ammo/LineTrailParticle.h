#pragma once

#include "tree/ammo/Particle.h"

namespace Zorvan::Game {

class LineTrailBranch;

/// An effect that consists only of a trail. It ends after a fixed time.
class LineTrailParticleLeaf : public ParticleLeaf {
    ZORVAN_CLASS(LineTrailParticleLeaf, ParticleLeaf)
public:
    Ptr<LineTrailBranch> trailBranch;

    void Construct() override;
    void Spawned(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Finished(FProbe* probe) override;
};

/// The root branch of an effect that consists only of a trail.
class LineTrailParticleBranch : public Concrete<ParticleBranch, LineTrailParticleLeaf> {
    ZORVAN_CLASS(LineTrailParticleBranch, Concrete<ParticleBranch, LineTrailParticleLeaf>)
public:
    void Construct() override;
    void OnFrame() override { leaf->Update(GetDeltaTime(), nullptr); }

private:
    Ptr<LineTrailBranch> _trail;
    /// How long the trail lasts, in seconds.
    float duration = 0;
};

} // namespace Zorvan::Game
