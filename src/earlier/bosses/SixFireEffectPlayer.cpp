/*
 * Runs the entrance and the death of a boss as animator clips that call back into the code. In
 * both classes Init subscribes OnState to the integers sent by the effect animator, Play starts
 * the clip, and OnState turns each number into one step. Play therefore only begins a sequence:
 * the fight starts, or the stage finishes, when the clip sends its last number. A missing sound or
 * foundation effect is skipped, but without an owner boss Play does nothing.
 */
#include "earlier/bosses/SixFireEffectPlayer.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/heroes/Hero.h"
#include "earlier/monsters/Monster.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "framework/animation/AnimationExtension.h"
#include "framework/animation/AnimationNotifyOld.h"
#include "game/common/RuntimeConstant.h"
#include "game/effects/SixFireFoundation.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(SixFireBornEffectPlayer) {
    ZORVAN_REQUIRED(_effectAnimator);
    ZORVAN_OPTIONAL(bornSoundPlayer, backgroundMusic);
}
ZORVAN_DESCRIBE(SixFireDeadEffectPlayer) {
    ZORVAN_REQUIRED(_effectAnimator);
    ZORVAN_OPTIONAL(deadSoundPlayer);
}

// The entrance.

void SixFireBornEffectPlayer::Init() {
    if (auto* notify = _effectAnimator->Get<AnimationNotifyOld>())
        notify->actionInt.AddListener(this, &SixFireBornEffectPlayer::OnState);
    // The foundation effect belongs to the scene, not to this node, so it may not be found;
    // PlayFoundationEffect then skips it.
    if ((foundationEffectPlayer = Scenes::Find<SixFireFoundationEffectPlayer>())) foundationEffectPlayer->Init();
}

void SixFireBornEffectPlayer::Play(Vec3, const Quat&) {
    if (!ownerBoss) return;
    // The boss does not count as alive while its entrance plays.
    ownerBoss->alive = false;
    _effectAnimator->SetEnabled(true);
    // Clears the flag that the death sequence sets, before the appear state is started.
    _effectAnimator->SetBool(EffectAnimationId::disappear, false);
    AnimationExtension::PlayForward(*_effectAnimator, EffectAnimationState::appear, EffectAnimationId::speed, 1);
}

void SixFireBornEffectPlayer::OnState(int state) {
    if (state == playFoundationEffect) PlayFoundationEffect();
    if (state == bornFinishedState) BornFinished();
}

void SixFireBornEffectPlayer::PlayFoundationEffect() {
    if (foundationEffectPlayer) foundationEffectPlayer->Play();
    if (bornSoundPlayer) bornSoundPlayer->Play();
    FadeToMusic(backgroundMusic, 0.1f);
}

// Called for number 1. The model's own animator is switched on first, so that the boss can already
// move when the fight begins.
void SixFireBornEffectPlayer::BornFinished() {
    if (!ownerBoss) return;
    if (ownerBoss->model.animator) ownerBoss->model.animator->SetEnabled(true);
    BeginFight();
}

// The death.

void SixFireDeadEffectPlayer::Init() {
    if (auto* notify = _effectAnimator->Get<AnimationNotifyOld>())
        notify->actionInt.AddListener(this, &SixFireDeadEffectPlayer::OnState);
}

void SixFireDeadEffectPlayer::Play(Vec3, const Quat&) {
    if (!ownerBoss) return;
    _effectAnimator->SetEnabled(true);
    _effectAnimator->SetBool(EffectAnimationId::disappear, true);
    if (deadSoundPlayer) deadSoundPlayer->Play();
    // FlyOut takes the hero out of the room until the stage ends. If the stage has already ended, nothing would bring
    // him back.
    const GamePlayer* player = Game_Deprecate::GetDefaultPlayer();
    if (Hero* hero = player ? player->GetHero() : nullptr; hero && IsStageOpen()) hero->FlyOut();
}

void SixFireDeadEffectPlayer::OnState(int state) {
    if (state == bodyDead) BodyDead();
    if (state == deadFinishedState) DeadFinished();
}

void SixFireDeadEffectPlayer::BodyDead() { PlayBodyDead(); }

// The body is disabled before the stage is finished. BodyDead is a separate, earlier step with its
// own number, 2, so the clip decides how much time passes between the two.
void SixFireDeadEffectPlayer::DeadFinished() {
    DisableBody();
    FinishStage();
}

} // namespace Zorvan::Game::Earlier
