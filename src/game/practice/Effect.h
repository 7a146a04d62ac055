#pragma once

#include "tree/ammo/Particle.h"

namespace Zorvan {
class WorldText;
}

namespace Zorvan::Game {

/// Something to look at that lasts for a moment and then goes back to the pool: a burst, a puff of smoke.
class EffectLeaf : public ParticleLeaf {
    ZORVAN_CLASS(EffectLeaf, ParticleLeaf)
public:
    void Finished(FProbe* probe) override;
};

class EffectBranch : public Concrete<ParticleBranch, EffectLeaf> {
    ZORVAN_CLASS(EffectBranch, Concrete<ParticleBranch, EffectLeaf>)
public:
    void Construct() override;

private:
    float duration = 0.5f;
};

/// Rises from a fighter that was hit and says how much it hurt.
class DamageNumberBranch : public EffectBranch {
    ZORVAN_CLASS(DamageNumberBranch, EffectBranch)
public:
    void Spawned(FProbe* probe = nullptr) override;

private:
    Ptr<WorldText> text;
};

} // namespace Zorvan::Game
