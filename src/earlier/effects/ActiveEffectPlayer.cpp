/*
 * Shows effects by switching existing things on and off, without spawning anything: a node's
 * active flag, a renderer, or the parameters of an animator. Play ignores the position and
 * rotation it receives, so the effect appears wherever its node already is. Where content sets no
 * animator, OnCreate takes the one on the component's own node, and if there is none either, the
 * animator steps are skipped.
 */
#include "earlier/effects/ActiveEffectPlayer.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ActiveObjectEffectPlayer, _invert, _entity);
ZORVAN_DESCRIBE(ActiveAnimationEffectPlayer) {
    ZORVAN_OPTIONAL(_animator, _renderer, _idleSpeed);
    ZORVAN_METHODS(Fade, Dead);
}
ZORVAN_FIELDS(IdleAnimationEffectPlayer, _animator, _standbySpeed, _idleSpeed, _appearSpeed, _disappearSpeed);

void ActiveObjectEffectPlayer::OnCreate() {
    // If the node starts inactive, OnCreate only runs during the first play, and must not switch the node off again.
    if (!_entity && !hasPlayed) GetNode().SetActive(_invert);
}

void ActiveObjectEffectPlayer::Play(Vec3, const Quat&) {
    // Must be set before SetActive, which can run OnCreate for the first time. OnCreate would
    // otherwise switch the node off again.
    hasPlayed = true;
    (_entity ? *_entity : GetNode()).SetActive(!_invert);
}

void ActiveObjectEffectPlayer::Stop() { (_entity ? *_entity : GetNode()).SetActive(_invert); }

// Keeps the animator and the renderer off until the first Play, so that nothing shows before then.
void ActiveAnimationEffectPlayer::OnCreate() {
    if (!_animator) _animator = Get<Animator>();
    if (_animator) _animator->SetEnabled(false);
    if (_renderer) _renderer->SetEnabled(false);
}

void ActiveAnimationEffectPlayer::Play(Vec3, const Quat&) {
    if (_animator) {
        _animator->SetEnabled(true);
        _animator->Play(EffectAnimationState::appear);
        _animator->SetFloat(EffectAnimationId::speed, _idleSpeed);
    }
    Show(true);
}

// Uses only one of the two switches. With a renderer, the parameter "appear" is left alone, and
// the animator keeps running unseen after Stop.
void ActiveAnimationEffectPlayer::Show(bool value) {
    if (_renderer)
        _renderer->SetEnabled(value);
    else if (_animator)
        _animator->SetBool(EffectAnimationId::appear, value);
}

void ActiveAnimationEffectPlayer::Fade() {
    if (_animator) _animator->SetBool(BulletAnimationId::fade, true);
}

void IdleAnimationEffectPlayer::OnCreate() {
    if (!_animator) _animator = Get<Animator>();
}

// Passes the speeds on once, after OnCreate has looked for the animator. Changing the fields later
// has no effect on it.
void IdleAnimationEffectPlayer::OnStart() {
    if (!_animator) return;
    _animator->SetFloat(BulletAnimationId::standbySpeed, _standbySpeed);
    _animator->SetFloat(BulletAnimationId::idleSpeed, _idleSpeed);
    _animator->SetFloat(BulletAnimationId::appearSpeed, _appearSpeed);
    _animator->SetFloat(BulletAnimationId::disappearSpeed, _disappearSpeed);
}

void IdleAnimationEffectPlayer::Play(Vec3, const Quat&) {
    if (_animator) _animator->SetBool(EffectAnimationId::active, true);
}

void IdleAnimationEffectPlayer::Stop() {
    if (_animator) _animator->SetBool(EffectAnimationId::active, false);
}

} // namespace Zorvan::Game::Earlier
