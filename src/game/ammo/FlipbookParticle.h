#pragma once

#include "game/ammo/AmmoBodyBehavior.h"
#include "game/ammo/FlipbookAmmoModel.h"
#include "tree/ammo/Particle.h"

namespace Zorvan {
class Material;
class ParticleRenderer;
} // namespace Zorvan

namespace Zorvan::Game {

class PyroAffectorBranch;

/// An effect that is an animated picture or a particle system, such as the spark of a hit. It ends with its clip or its
/// last particle, unless other code finishes it earlier.
class FlipbookParticleLeaf : public ParticleLeaf {
    ZORVAN_CLASS(FlipbookParticleLeaf, ParticleLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return bodyBehaviorLeaf->IsCleared(); }
    void Finish(FProbe* probe) override;
    AmmoModelLeaf* GetBodyModel() const override { return bodyBehaviorLeaf->GetModel(); }
    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }

private:
    AmmoBodyBehaviorLeaf* bodyBehaviorLeaf = New<AmmoBodyBehaviorLeaf>(this);
};

/// The particle system of an effect. The effect ends with the last particle.
struct FFlipbookPyroData {
    Ptr<PyroAffectorBranch> affector;
    /// If true, the particle system is set upright and played when the effect is spawned. If false, it must start by
    /// itself.
    bool lockRotation = false;
    static void Describe(RecordBuilder<FFlipbookPyroData>& record);
};

/// The root branch of an effect.
class FlipbookParticleBranch : public Concrete<ParticleBranch, FlipbookParticleLeaf> {
    ZORVAN_CLASS(FlipbookParticleBranch, Concrete<ParticleBranch, FlipbookParticleLeaf>)
public:
    void Construct() override;
    /// Prepares the effect for its next life. If a role has caused the effect and has a material for fragments, the
    /// particles get that material.
    void Init(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return leaf->IsCleared(); }
    /// Gives the effect's object back to the pool.
    void Ruin();
    FlipbookParticleLeaf* GetLeaf() const { return leaf; }
    FlipbookAmmoModelLeaf* GetBodyModel() const { return leaf->GetBodyBehavior()->GetModel(); }

private:
    FCommonAmmoSlotProperty _slots;
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
    FFlipbookPyroData pyro;
    /// The material of the particles, unless the role that has caused the effect provides another one.
    Ptr<Material> usualMaterial;

    ParticleRenderer* FindParticleRenderer() const;
};

} // namespace Zorvan::Game
