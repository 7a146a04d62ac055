/*
 * Stages Huanglong's entrance and death, and the flashes that announce a rune's explosion. Both
 * boss effects keep a value from SetMonster that their later steps need, so it has to come before
 * Play. The entrance ends in the callback of its flight, which begins the fight; the death ends in
 * a coroutine, which finishes the stage. The rune effect starts on creation and derives its phases
 * from the bullet's remaining time.
 */
#include "earlier/bosses/HuanglongEffectPlayer.h"

#include "earlier/audio/MusicPlayer.h"
#include "earlier/audio/SoundPlayer.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/BulletBody.h"
#include "earlier/monsters/BattleCharacterAIController.h"
#include "earlier/monsters/Monster.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/TransformExtention.h"
#include "game/common/RuntimeConstant.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HuanglongBornEffectPlayer, _flyDownSpeed, _backgroundMusic);
ZORVAN_DESCRIBE(HuanglongDeadEffectPlayer) {
    ZORVAN_OPTIONAL(_deadFlare, _deadExplodeAnimator, _deadFeatherAnimator, _deadFlyAnimation, _explodeSoundPlayer,
                    _ring, _deadFlyDuration);
    ZORVAN_METHODS(PlayExplodeSound);
}
ZORVAN_FIELDS(HuanglongRuneFlashEffectPlayer, _defaultFlashSpan, _prepareCountdown, _prepareFlashSpan,
              _showAreaCountdown, _explodeCountdown, _explodeFlashSpan, _attackArea);

// The entrance.

void HuanglongBornEffectPlayer::SetMonster(Monster& value) {
    BossEffectPlayer::SetMonster(value);
    // Kept because Play overwrites the defence for the flight, and FlyDownFinished has to put this
    // value back.
    defaultDefence = value.proxySkill->GetDefence();
}

void HuanglongBornEffectPlayer::Play(Vec3, const Quat&) {
    constexpr float DefenceInFlight = 99;
    if (!ownerBoss) return;
    const Vec3 start = ownerBoss->GetNode().GetPosition();
    ownerBoss->SetAimDirection({-1, 0});
    ownerBoss->controller->SetMoveSpeed(_flyDownSpeed);
    // Only the height changes: from (3, 8, 0) the boss flies to (3, 0, 0).
    ownerBoss->controller->MoveToThen({start.x, 0, start.z}, true, [this] { FlyDownFinished(); });
    ownerBoss->proxySkill->SetDefence(DefenceInFlight);
    StopMusic();
}

void HuanglongBornEffectPlayer::FlyDownFinished() {
    ownerBoss->proxySkill->SetDefence(defaultDefence);
    BeginFight();
    if (MusicPlayer* music = GetMusicPlayer()) music->ChangeMusic(_backgroundMusic, 0, 0);
}

// The death.

void HuanglongDeadEffectPlayer::SetMonster(Monster& value) {
    BossEffectPlayer::SetMonster(value);
    startPosition = value.GetNode().GetPosition();
}

void HuanglongDeadEffectPlayer::Init() {
    if (_deadFlare) _deadFlare->OnAnimationAct().AddListener(this, &HuanglongDeadEffectPlayer::HideRing);
}

void HuanglongDeadEffectPlayer::HideRing(int) {
    if (_ring) _ring->SetActive(false);
}

void HuanglongDeadEffectPlayer::Play(Vec3, const Quat&) {
    if (!ownerBoss) return;
    if (_deadFlare) {
        _deadFlare->GetNode().SetActive(true);
        _deadFlare->PlayFromStart();
    }
    for (const Animator* animator : {_deadExplodeAnimator, _deadFeatherAnimator})
        if (animator) animator->GetNode().SetActive(true);
    // The death flight borrows the attack state: the death clip takes the place of the attack
    // animation until DeadFlyFinished clears the flag.
    ownerBoss->SetAttackAnimation(_deadFlyAnimation);
    ownerBoss->proxySkill->SetAttacking(true);
    deadMoveTask.Start(DeadMove());
}

void HuanglongDeadEffectPlayer::PlayExplodeSound() {
    if (_explodeSoundPlayer) _explodeSoundPlayer->Play();
}

// Picks the side on which the boss is now, given a start on the right. With a start at x = 3, a
// boss at x = -1 flies to -3, and one at 0 or 2 flies to 3.
Vec3 HuanglongDeadEffectPlayer::GetDeadFlyTargetPosition() const {
    return {ownerBoss->GetNode().GetPosition().x < 0 ? -startPosition.x : startPosition.x, 0, startPosition.z};
}

Routine HuanglongDeadEffectPlayer::DeadMove() {
    const Vec3 start = ownerBoss->GetNode().GetPosition(), target = GetDeadFlyTargetPosition();
    // A duration of 0 skips the loop, so the division never sees it.
    for (float time = 0; time < _deadFlyDuration;) {
        ownerBoss->GetNode().SetPosition(Lerp(start, target, time / _deadFlyDuration));
        time += Time::GetDelta();
        co_await NextFrame();
    }
    DeadFlyFinished();
}

void HuanglongDeadEffectPlayer::DeadFlyFinished() {
    for (Animator* animator : {_deadExplodeAnimator, _deadFeatherAnimator})
        if (animator) animator->SetBool(EffectAnimationId::disappear, true);
    ownerBoss->proxySkill->SetAttacking(false);
    PlayBodyDead();
    DisableBody();
    FinishStage();
}

// The flash of a rune.

void HuanglongRuneFlashEffectPlayer::OnCreate() {
    FlashEffectPlayer::OnCreate();
    bulletBody = Get<BulletBody>();
    SpriteModel own = GetModel();
    own.GetComponents(*this);
    SetModel(own);
    if (_attackArea) _attackArea->SetActive(false);
    StartRoutine(Flash());
}

Bullet* HuanglongRuneFlashEffectPlayer::GetBullet() const { return bulletBody ? bulletBody->bullet.Get() : nullptr; }

// Counts from the creation of this node: a duration of 5 leaves 2 after 3 seconds. Without a
// bullet the result is 0, which the default countdowns treat as an explosion about to happen.
float HuanglongRuneFlashEffectPlayer::GetRemainingTime() const {
    return GetBullet() ? GetBullet()->GetDuration() - currentTime : 0;
}

// The area turns while it is still hidden, so it already has its final direction when Flash shows
// it.
void HuanglongRuneFlashEffectPlayer::OnFrame() {
    const Skill* target = GetBullet() ? GetBullet()->GetTarget() : nullptr;
    if (!target || !_attackArea || IsAttacking()) return;
    _attackArea->SetRotation(TransformExtention::Rotation2D(target->GetNode().GetPosition() - GetNode().GetPosition()));
}

// With the default values, a rune that lasts 5 seconds flashes every 0.3 seconds from second 3,
// shows its area from 3.5, and flashes every 0.1 seconds from 4. The last phase is tested first,
// because IsAttacking holds during it too.
Routine HuanglongRuneFlashEffectPlayer::Flash() {
    float span = _defaultFlashSpan;
    for (float flashTime = 0;;) {
        co_await NextFrame(); // The bullet's duration is set only after this node has been created.
        flashTime += Time::GetDelta();
        currentTime += Time::GetDelta();
        const float remaining = GetRemainingTime();
        if (remaining < _explodeCountdown)
            span = _explodeFlashSpan;
        else if (!IsAttacking())
            span = remaining < _prepareCountdown ? _prepareFlashSpan : _defaultFlashSpan;
        else if (_attackArea)
            _attackArea->SetActive(true);
        // While the span is 0, flashTime keeps growing, so the first flash of the preparation
        // comes at once and not one span later.
        if (span > 0 && flashTime > span) {
            Play();
            flashTime = 0;
        }
    }
}

} // namespace Zorvan::Game::Earlier
