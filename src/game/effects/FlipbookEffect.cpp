/*
 * Turns the effects of a hook into particles and sounds. The effects come from the hook's own list
 * and from shared components, and all go through the player leaf. It shows each particle at once
 * or after a delay, and plays the sound unless one of the same kind has just played. Play uses the
 * emitter of the player's controller, and does nothing without a controller. The emitter is
 * shared, so it is set to the effect at hand before each particle. EmitParticle lets the emitter
 * play, while the SpawnParticle methods only create the particle and leave its start to the
 * caller.
 */
#include "game/effects/FlipbookEffect.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/effects/CameraLook.h"
#include "game/effects/FlipbookEffectEmitter.h"
#include "game/emitters/ParticleBarrelData.h"
#include "game/player/CommonPlayerController.h"
#include "game/roles/RoleSlot.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FFlipbookEffectData) {
    ZORVAN_OPTIONAL(_barrel, shape, _muzzleSource, _sound);
    type.Main("_barrel");
}
ZORVAN_DESCRIBE(FlipbookEffectSourceBranch) {
    ZORVAN_OPTIONAL(_effect);
    type.Main("_effect");
}

FFlipbookEffectData::FFlipbookEffectData() : _barrel(New<FParticleBarrelData>()) {}

void FFlipbookEffectData::LoadData() {
    _barrel->LoadData();
    if (_muzzleSource) _muzzleSource->LoadData();
}

void FlipbookEffectSourceBranch::DataLoaded() {
    EffectSourceBranch::DataLoaded();
    _effect->LoadData();
}

namespace {

/// Plays the effect of a FlipbookEffectSourceBranch that is listed among the spells of a hook.
class FlipbookEffectSpellLeaf : public SpellLeaf {
    ZORVAN_CLASS(FlipbookEffectSpellLeaf, SpellLeaf)
public:
    FFlipbookEffectData* effect = nullptr;

    void Construct() override {
        SpellLeaf::Construct();
        ConstructLeaf(player);
    }
    void Play(FProbe* probe) override {
        SpellLeaf::Play(probe);
        player->Play(effect, probe);
    }

private:
    FFlipbookEffectPlayerLeaf* player = New<FFlipbookEffectPlayerLeaf>();
};

// Visits the hook's own effects first, then those of the shared components. Empty component
// entries are skipped, but entries of the first list are passed on unchecked.
template<class Take> void ForEachEffectOf(const FFlipbookProcedureSourceData& procedure, Take take) {
    for (FFlipbookEffectData* effect : procedure.GetEffects()) take(effect);
    for (const Ptr<FlipbookEffectSourceBranch>& source : procedure.GetEffectSources())
        if (source) take(source->GetEffect());
}

} // namespace

SpellLeaf* FlipbookEffectSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    auto* spell = NewFor<FlipbookEffectSpellLeaf>(leaf);
    spell->effect = GetEffect();
    spell->Construct();
    return spell;
}

void FFlipbookEffectPlayerLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    // Clears the cooldowns, so that sounds from before Init do not suppress the first sounds after
    // it.
    hitSoundGuard = skillSoundGuard = 0;
}

std::vector<FFlipbookEffectData*> FFlipbookEffectPlayerLeaf::GetEffects(FFlipbookProcedureSourceData& procedure) {
    std::vector<FFlipbookEffectData*> effects;
    ForEachEffectOf(procedure, [&](FFlipbookEffectData* effect) { effects.push_back(effect); });
    return effects;
}

void FFlipbookEffectPlayerLeaf::Play(FFlipbookProcedureSourceData* procedure, FProbe* probe) {
    if (!procedure) return;
    ForEachEffectOf(*procedure, [&](FFlipbookEffectData* effect) { Play(effect, probe); });
    const auto* looking = procedure->As<FCameraLookProcedureSourceData>();
    // The controller is looked up only if the hook has a camera movement. For other hooks it stays
    // null, and the camera is left alone.
    auto* controller = looking && looking->GetCameraLook() ? CommonPlayerControllerBranch::Get() : nullptr;
    if (controller)
        controller->GetCameraLookEffect()->Play(controller->GetCameraMovement(), looking->GetCameraLook(), probe);
}

void FFlipbookEffectPlayerLeaf::Play(FFlipbookEffectData* effect, FProbe* probe) {
    const Ptr<CommonPlayerControllerBranch> controller = CommonPlayerControllerBranch::Get();
    if (!effect || !controller) return;
    auto emit = [this, controller, effect = Ptr(effect), cause = Ref(probe)] {
        // Tested again because a delayed call runs later, when the controller or the effect may be
        // gone.
        if (!controller || !effect) return;
        if (auto* particle = EmitParticle(*controller->GetFlipbookEffect(), *effect, cause))
            ExecuteParticleEmitted(particle);
    };
    const float delay = effect->_barrel->RandEmitDelay();
    // Without a delay the particle appears even if the owner is inactive. A delayed particle needs
    // an active owner to wait on, and is dropped if there is none. The sound below plays in both
    // cases.
    if (delay == 0)
        emit();
    else if (GetObject() && GetObject()->GetNode().IsActiveInHierarchy())
        ComponentExtension::Invoke(*GetObject(), emit, delay);
    Play(effect->_sound, probe);
}

void FFlipbookEffectPlayerLeaf::Play(FSoundEffectData* sound, FProbe* probe) {
    auto* controller = FSoundEffectData::IsPresent(sound) ? CommonPlayerControllerBranch::Get() : nullptr;
    if (!controller) return;
    // Every category other than Enter counts as a skill.
    const bool isHit = sound->_category == ESymphonicCategory::Enter;
    // A reference, so that the new time below is stored in the guard of the right kind. With a
    // cooldown of 0.05, a hit at 10.00 blocks hits until 10.05. A hit at 10.03 is dropped and does
    // not extend the block, while a skill sound at 10.03 can still play.
    double& guard = isHit ? hitSoundGuard : skillSoundGuard;
    if (Time::GetNow() < guard) return;
    guard = Time::GetNow() + symphonicCooldownDuration;
    if (isHit)
        controller->GetSymphonic()->PlayHit(sound, probe);
    else
        controller->GetSymphonic()->PlaySkill(sound, probe);
}

FlipbookParticleBranch* FFlipbookEffectPlayerLeaf::EmitParticle(FlipbookEffectEmitterLeaf& emitter,
                                                                FFlipbookEffectData& effect, FProbe* probe) {
    // Returns before ChangeBarrel, so that an effect without a particle leaves the emitter as it
    // was.
    if (!effect._barrel->GetAmmoClass()) return nullptr;
    emitter.ChangeBarrel(&effect, probe);
    emitter.Play(probe);
    return Cast<FlipbookParticleBranch>(emitter.GetEntity());
}

FlipbookParticleBranch* FFlipbookEffectPlayerLeaf::SpawnParticle(FlipbookEffectEmitterLeaf& emitter,
                                                                 FFlipbookEffectData& effect, FProbe* probe) {
    if (!effect._barrel->GetAmmoClass()) return nullptr;
    emitter.ChangeBarrel(&effect, probe);
    // The barrel is changed first, so that the emitter calculates the transform for this effect
    // and not for the previous one.
    return SpawnParticleInternal(emitter, emitter.CalculateEmitTransform(probe), emitter.attachSlotNode, probe);
}

FlipbookParticleBranch* FFlipbookEffectPlayerLeaf::SpawnParticle(FlipbookEffectEmitterLeaf& emitter,
                                                                 FFlipbookEffectData& effect,
                                                                 const FTransform& transform, Node* attachSlot,
                                                                 FProbe* probe) {
    if (!effect._barrel->GetAmmoClass()) return nullptr;
    emitter.ChangeBarrel(&effect, probe);
    // Here the caller chooses the place and the slot, and the emitter does not calculate them.
    return SpawnParticleInternal(emitter, transform, attachSlot, probe);
}

FlipbookParticleBranch* FFlipbookEffectPlayerLeaf::SpawnParticleInternal(FlipbookEffectEmitterLeaf& emitter,
                                                                         const FTransform& transform, Node* attachSlot,
                                                                         FProbe* probe) {
    const AmmoAbility* spawned = emitter.SpawnAmmo(emitter.GetAmmoClass(), transform, attachSlot, probe);
    // The result is also null if nothing was created or if the root is not a
    // FlipbookParticleBranch. Callers must therefore expect null even for an effect that has an
    // ammo class.
    return spawned ? Cast<FlipbookParticleBranch>(spawned->GetAmmoRoot()) : nullptr;
}

} // namespace Zorvan::Game
