/*
 * Stages the boss's entrance by a timer and its death by an animation event. The entrance makes
 * the boss invulnerable until BornFinished starts the fight. For the death, SetMonster must first
 * subscribe to the event on the model's animator; Play then starts the clip, and the event leads
 * to DeadFinished.
 */
#include "earlier/bosses/FullLengthMirrorEffectPlayer.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bosses/FullLengthMirrorLaserGun.h"
#include "earlier/monsters/Monster.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "framework/animation/AnimationNotifyOld.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FullLengthMirrorBornEffectPlayer, _effectAnimator, _bornDelay, _backgroundMusic);
ZORVAN_REGISTER(FullLengthMirrorDeadEffectPlayer);

void FullLengthMirrorBornEffectPlayer::Play(Vec3, const Quat&) {
    if (!ownerBoss) return;
    ownerBoss->alive = false;
    ComponentExtension::Invoke(
        *this, [this] { BornFinished(); }, _bornDelay);
    FadeToMusic(_backgroundMusic, _bornDelay);
}

void FullLengthMirrorBornEffectPlayer::BornFinished() {
    constexpr float EffectSpeed = 0.33f;
    BeginFight();
    // A missing effect animator costs only the visual effect, since BeginFight has already been
    // called.
    if (!_effectAnimator) return;
    _effectAnimator->SetEnabled(true);
    _effectAnimator->SetFloat(EffectAnimationId::speed, EffectSpeed);
}

void FullLengthMirrorDeadEffectPlayer::SetMonster(Monster& value) {
    BossEffectPlayer::SetMonster(value);
    // The model's animator needs this component: without it nothing is subscribed here, and the
    // death clip cannot lead to DeadFinished.
    if (auto* notify = value.model.animator ? value.model.animator->Get<AnimationNotifyOld>() : nullptr)
        notify->action.AddListener(this, &FullLengthMirrorDeadEffectPlayer::DeadFinished);
}

void FullLengthMirrorDeadEffectPlayer::Play(Vec3, const Quat&) {
    if (!ownerBoss) return;
    ownerBoss->proxySkill->SetAttacking(false);
    PlayBodyDead();
    // The search ends at the first skill with a laser gun, so further guns would not be cleared.
    for (const MonsterSkill* skill : ownerBoss->inventory.GetSkills())
        if (auto* gun = skill->Get<FullLengthMirrorLaserGun>()) return gun->Clear();
}

void FullLengthMirrorDeadEffectPlayer::DeadFinished() {
    DisableBody();
    FinishStage();
}

} // namespace Zorvan::Game::Earlier
