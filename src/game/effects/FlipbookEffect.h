#pragma once

#include <vector>

#include "game/effects/SoundEffect.h"
#include "tree/base/Transform.h"
#include "tree/spell/Effect.h"

namespace Zorvan::Game {

class FFlipbookProcedureSourceData;
class FlipbookEffectEmitterLeaf;
class FlipbookParticleBranch;
class FMuzzleData;
class FParticleBarrelData;
class MuzzleSourceBranch;

/// The settings of an effect, such as the spark of a hit: a particle and a sound. Both are optional. Content writes the
/// fields of the particle directly into this record: {"ammoClass": "effects/spark.json", "_sound": "gold.ogg"}.
class FFlipbookEffectData : public PlainObject {
    ZORVAN_CLASS(FFlipbookEffectData, PlainObject)
public:
    FParticleBarrelData* _barrel;
    /// Determines where the particle begins. If null, _barrel determines it.
    FMuzzleData* shape = nullptr;
    /// Content may set it, but no effect uses it.
    Ptr<MuzzleSourceBranch> _muzzleSource;
    FSoundEffectData* _sound = nullptr;

    FFlipbookEffectData();
    void LoadData();
};

/// A component with an effect that several hooks can share. Hooks can list it among their effects or among their
/// spells.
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

/// Plays the effects of its owner. It uses the emitter and the sounds of the player's controller. After the sound of a
/// hit, it plays no other sound of a hit for a short time. The same applies to the sounds of skills.
class FFlipbookEffectPlayerLeaf : public SkillLeaf {
    ZORVAN_CLASS(FFlipbookEffectPlayerLeaf, SkillLeaf)
public:
    /// After each sound, further sounds of the same kind are ignored for this time, in seconds of game time.
    float symphonicCooldownDuration = 0.05f;

    void Init(FProbe* probe = nullptr) override;

    /// Plays all effects of a hook, and then starts the hook's camera movement. The hook may be null.
    void Play(FFlipbookProcedureSourceData* procedure, FProbe* probe);
    /// Plays the sound at once, and shows the particle after its delay. The effect may be null.
    void Play(FFlipbookEffectData* effect, FProbe* probe);
    /// Plays the sound of a hit or a skill, unless another sound of the same kind was played just before. `sound` may
    /// be null.
    void Play(FSoundEffectData* sound, FProbe* probe);
    static std::vector<FFlipbookEffectData*> GetEffects(FFlipbookProcedureSourceData& procedure);

    /// Shows the particle of an effect, and returns it. Returns null if the effect has no particle.
    static FlipbookParticleBranch* EmitParticle(FlipbookEffectEmitterLeaf& emitter, FFlipbookEffectData& effect,
                                                FProbe* probe);
    /// Creates the particle of an effect, and returns it. The caller must then start the particle with Spawned. Returns
    /// null if the effect has no particle.
    static FlipbookParticleBranch* SpawnParticle(FlipbookEffectEmitterLeaf& emitter, FFlipbookEffectData& effect,
                                                 FProbe* probe);
    static FlipbookParticleBranch* SpawnParticle(FlipbookEffectEmitterLeaf& emitter, FFlipbookEffectData& effect,
                                                 const FTransform& transform, Node* attachSlot, FProbe* probe);

    virtual void ExecuteParticleEmitted(FlipbookParticleBranch* particle) { particleEmittedEvent(particle); }
    CallbackList<FlipbookParticleBranch*>& OnParticleEmitted() { return particleEmittedEvent; }

private:
    CallbackList<FlipbookParticleBranch*> particleEmittedEvent;
    /// Sounds for hits are ignored until the game time hitSoundGuard, and sounds for skills until skillSoundGuard. Both
    /// times are in seconds.
    double hitSoundGuard = 0, skillSoundGuard = 0;

    static FlipbookParticleBranch* SpawnParticleInternal(FlipbookEffectEmitterLeaf& emitter,
                                                         const FTransform& transform, Node* attachSlot, FProbe* probe);
};

} // namespace Zorvan::Game
