/*
 * Plays the hero's death as a chain of callbacks while the game is paused. Play starts the slash,
 * and the first particle of the slash is handed to the particle receiver. When that particle
 * stops, the body changes from stunned to dead. The notify at the end of the fall reaches the
 * model receiver, which marks the hero dead and stops the effect, and Stopped then resumes the
 * game.
 */
#include "game/roles/heroes/HeroDeadEffect.h"

#include "engine/core/Describe.h"
#include "game/effects/CameraLook.h"
#include "game/effects/DarkBoard.h"
#include "game/effects/FlipbookEffect.h"
#include "game/effects/HitShake.h"
#include "game/player/CommonPlayerController.h"
#include "game/roles/RoleAnimationNotify.h"
#include "game/roles/heroes/Hero.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(HeroDeadEffectSourceBranch, slash, shake, board, cameraLook);

void HeroDeadEffectLeaf::FParticleReceiver::Stop(FProbe*) {
    FlipbookRoleModelBehaviorLeaf* body = rolePtr->GetBodyBehavior();
    body->SetDeadStunState(false);
    body->SetDeadState(true);
}

void HeroDeadEffectLeaf::FModelReceiver::Tick(FProbe* probe) {
    const auto* notify = Cast<FNotifyProbeContext>(probe);
    // The receiver is bound to the executor of the body's notifies, so it must ignore those that
    // do not carry the dead command.
    if (!notify || notify->nameValue != FlipbookRoleAnimationNotify::deadCommand) return;
    // Dead comes before Stop, so the hero is already dead when the effect ends and the game
    // continues.
    rolePtr->Dead(probe);
    thisEffect->Stop(probe);
}

HeroDeadEffectLeaf::HeroDeadEffectLeaf()
    : hitShakeEffectLeaf(New<HitShakeEffectLeaf>()), darkBoardEffectLeaf(New<DarkBoardEffectLeaf>()),
      cameraLookEffectLeaf(New<CameraLookEffectLeaf>()) {}

void HeroDeadEffectLeaf::Construct() {
    TaskSpellLeaf::Construct();
    HeroLeaf* hero = GetHero();
    if (!hero) return;
    particleReceiver->rolePtr = hero;
    modelReceiver->rolePtr = hero;
    modelReceiver->thisEffect = this;
    // This binding is the path by which the end of the fall reaches the model receiver.
    if (AnimationNotify* notify = hero->GetBodyModel()->GetAnimationNotify())
        notify->GetExecutor()->BindTicker(modelReceiver);
    ConstructLeaf(hitShakeEffectLeaf);
    ConstructLeaf(darkBoardEffectLeaf);
    ConstructLeaf(cameraLookEffectLeaf);
}

void HeroDeadEffectLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    HeroLeaf* hero = GetHero();
    if (!hero) return; // null for a lord, who has the same hooks
    FFlipbookEffectPlayerLeaf* player = hero->GetDeadEffectPlayer();
    // The handler is added before the slash starts, so a particle emitted during the call to Play
    // is not missed.
    player->OnParticleEmitted().Add({this, &HeroDeadEffectLeaf::SlashParticleEmitted});
    player->Play(slashData, probe);
    hero->GetBodyBehavior()->SetDeadStunState(true);
    for (Node* beside : hero->slotsData->_subModels) // hides the shadow and the light
        if (beside) beside->SetActive(false);
    hitShakeEffectLeaf->Play(probe);
    darkBoardEffectLeaf->Play(probe);
    cameraLookEffectLeaf->cameraMovement = CommonPlayerControllerBranch::Get()->GetCameraMovement();
    cameraLookEffectLeaf->Play(probe);
    // The effect passes itself as the owner of the pause. Stopped must pass the same object to
    // Resume.
    GameSystem::Get()->Pause(this);
}

void HeroDeadEffectLeaf::SlashParticleEmitted(FlipbookParticleBranch* particle) {
    particleReceiver->Follow(particle);
    // Removing the handler after the first particle means that this particle alone decides when
    // the body falls. It also keeps later particles of the same player from reaching this effect.
    GetHero()->GetDeadEffectPlayer()->OnParticleEmitted().Remove({this, &HeroDeadEffectLeaf::SlashParticleEmitted});
}

void HeroDeadEffectLeaf::Stopped(FProbe* probe) {
    TaskSpellLeaf::Stopped(probe);
    darkBoardEffectLeaf->Stop(probe);
    GameSystem::Get()->Resume(this);
}

void HeroDeadEffectLeaf::SetShakeData(FHitShakeEffectData* value) { hitShakeEffectLeaf->shakeData = value; }
void HeroDeadEffectLeaf::SetBoardData(FDarkBoardEffectData* value) { darkBoardEffectLeaf->boardData = value; }
void HeroDeadEffectLeaf::SetCameraLookData(FCameraLookEffectData* value) {
    cameraLookEffectLeaf->cameraLookData = value;
}
HeroBranch* HeroDeadEffectLeaf::GetHeroObject() const { return Cast<HeroBranch>(GetObject()); }
// Returns null if the effect's object is not a hero's branch. Construct and Play then return
// early.
HeroLeaf* HeroDeadEffectLeaf::GetHero() const { return GetHeroObject() ? GetHeroObject()->GetHero() : nullptr; }

HeroDeadEffectSourceBranch::HeroDeadEffectSourceBranch()
    : slash(New<FFlipbookEffectData>()), shake(New<FHitShakeEffectData>()), board(New<FDarkBoardEffectData>()),
      cameraLook(New<FCameraLookEffectData>()) {}

void HeroDeadEffectSourceBranch::DataLoaded() {
    EffectSourceBranch::DataLoaded();
    slash->LoadData();
}

// The effect receives pointers to the data of this source, so all effects created here share the
// same settings. Construct comes last, when the slash and the three parts have their data.
SpellLeaf* HeroDeadEffectSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    auto* effect = NewFor<HeroDeadEffectLeaf>(leaf);
    effect->slashData = slash;
    effect->SetShakeData(shake);
    effect->SetBoardData(board);
    effect->SetCameraLookData(cameraLook);
    effect->Construct();
    return effect;
}

} // namespace Zorvan::Game
