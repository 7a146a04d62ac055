#pragma once

#include <vector>

#include "game/effects/SoundEffect.h"
#include "tree/base/Transform.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class FFlipbookProcedureSourceData;
class FlipbookEffectEmitterLeaf;
class FlipbookParticleBranch;
class FMuzzleData;
class FParticleBarrelData;
class MuzzleSourceBranch;

/// A short picture with a sound, such as the spark of a hit; either may be missing. Content writes the members of its
/// barrel directly: {"ammoClass": "effects/spark.json", "_sound": "gold.ogg"}.
class FFlipbookEffectData : public PlainObject {
    ZORVAN_CLASS(FFlipbookEffectData, PlainObject)
public:
    FFlipbookEffectData();
    void LoadData();

    FParticleBarrelData* GetBarrel() const { return _barrel; }
    FMuzzleData* GetShape() const { return shape; }
    FSoundEffectData* GetSound() const { return _sound; }

private:
    FParticleBarrelData* _barrel;
    FMuzzleData* shape = nullptr;
    Ptr<MuzzleSourceBranch> _muzzleSource;
    FSoundEffectData* _sound = nullptr;
};

/// An effect that several hooks share. It may also stand among a hook's spells, and then plays when they do.
class FlipbookEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(FlipbookEffectSourceBranch, EffectSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    FFlipbookEffectData* GetEffect() const { return _effect; }

private:
    FFlipbookEffectData* _effect = New<FFlipbookEffectData>();
};

using ParticleEmitDelegate = Callback<FlipbookParticleBranch*>;

/// Plays effects for its owner, through the emitter and the sounds of the player controller. However many things happen
/// at once, it lets only one hit and one skill be heard in each guard period.
class FFlipbookEffectPlayerLeaf : public SkillLeaf {
    ZORVAN_CLASS(FFlipbookEffectPlayerLeaf, SkillLeaf)
public:
    void Init(FProbe* probe = nullptr) override;

    /// All effects of a hook, and then its camera look. Each record may be none.
    void Play(FFlipbookProcedureSourceData* procedure, FProbe* probe);
    /// The sound at once, the particle after its delay.
    void Play(FFlipbookEffectData* effect, FProbe* probe);
    void Play(FSoundEffectData* sound, FProbe* probe);
    static std::vector<FFlipbookEffectData*> GetEffects(FFlipbookProcedureSourceData& procedure);

    /// Each gives none for an effect without a particle. One that was only spawned has not begun its life yet.
    static FlipbookParticleBranch* EmitParticle(FlipbookEffectEmitterLeaf& emitter, FFlipbookEffectData& effect,
                                                FProbe* probe);
    static FlipbookParticleBranch* SpawnParticle(FlipbookEffectEmitterLeaf& emitter, FFlipbookEffectData& effect,
                                                 FProbe* probe);
    static FlipbookParticleBranch* SpawnParticle(FlipbookEffectEmitterLeaf& emitter, FFlipbookEffectData& effect,
                                                 const FTransform& transform, Node* attachSlot, FProbe* probe);

    virtual void ExecuteParticleEmitted(FlipbookParticleBranch* particle) { particleEmittedEvent(particle); }
    CallbackList<FlipbookParticleBranch*>& OnParticleEmitted() { return particleEmittedEvent; }

    /// The guard period, in seconds of game time.
    float symphonicCooldownDuration = 0.05f;

private:
    CallbackList<FlipbookParticleBranch*> particleEmittedEvent;
    /// The game time until which each kind stays silent. Unlike a timer, it also runs out while the owner is parked.
    double hitSoundGuard = 0, skillSoundGuard = 0;

    static FlipbookParticleBranch* SpawnParticleInternal(FlipbookEffectEmitterLeaf& emitter,
                                                         const FTransform& transform, Node* attachSlot, FProbe* probe);
};

} // namespace Zorvan::Game
