/*
 * Puts a clip into the animator's "Effect" state, controls its speed through an animator parameter
 * and ends the effect in Dead. OnCreate finds the animator and chooses the clip, OnEnable and
 * OnStart send the speed, and OnFrame watches for the end. That end is either the end of the clip
 * or, without _autoDestroy, the end of _duration.
 */
#include "game/screens/AnimationEffect.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/OverrideController.h"
#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"
#include "framework/animation/AnimationExtension.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/TransformExtention.h"
#include "game/common/IFadable.h"

namespace Zorvan::Game {

ZORVAN_RECORD(PriorityAnimationClip, animation, speed, prior);
ZORVAN_DESCRIBE(AnimationEffect) {
    ZORVAN_OPTIONAL(_model, _animation, _randAnimations, _speed, _duration, _autoSpeed, _autoDestroy, _randomFlipX,
                    _randomFlipY, _mirrorZ, _mirrorZOffset, _entity, _onAnimationStart, _onAnimationAct,
                    _onAnimationFinish);
    ZORVAN_METHODS(AnimStart, AnimAct, AnimFinish, Dead);
    // PlayFromStart and PlayBackward are overloaded, so the casts select the versions without a
    // parameter.
    type.Method("PlayFromStart", static_cast<void (AnimationEffect::*)()>(&AnimationEffect::PlayFromStart));
    type.Method("PlayBackward", static_cast<void (AnimationEffect::*)()>(&AnimationEffect::PlayBackward));
}

// The order matters: the animator must be known before SetAnimation can override its clip, and
// _speed must be copied before DrawAnimation, which may replace it with the speed of the drawn
// clip.
void AnimationEffect::OnCreate() {
    if (!_model) _model = GetNode().GetBelow<SpriteRenderer>();
    animationSpeed = _speed;
    animator = _model ? _model->Get<Animator>() : nullptr;
    if (!animator) animator = Get<Animator>();
    if (_animation)
        SetAnimation(_animation);
    else if (!_randAnimations.empty())
        DrawAnimation();
    if (!_autoSpeed && animator) animator->SetEnabled(false);
    if (!_entity) _entity = &GetNode();
}

// Clips with the weights 3 and 1 are drawn in a ratio of 3 to 1. A drawn speed of 0.01 or less,
// such as the default 0, counts as not set and keeps _speed.
void AnimationEffect::DrawAnimation() {
    const auto drawn = CollectionExtention::RandomElement(_randAnimations, [](const auto& clip) { return clip.prior; });
    if (!drawn.animation) return;
    SetAnimation(drawn.animation);
    if (drawn.speed > 0.01f) animationSpeed = drawn.speed;
}

// The override is added once and then reused for later clips. Null clears _animation but leaves
// the last override in the animator.
void AnimationEffect::SetAnimation(AnimationClip* value) {
    _animation = value;
    if (!value || !animator) return;
    if (!animatorOverrider) animatorOverrider = &animator->AddOverride();
    animatorOverrider->SetOverride(animationName, value);
}

void AnimationEffect::PushSpeed() {
    if (animator) animator->SetFloat(ScreenAnimation::speed, GetSpeed());
}

// Without _autoSpeed, the value waits until OnEnable or OnStart sends it.
void AnimationEffect::SetSpeed(float value) {
    userSpeed = value;
    if (_autoSpeed) PushSpeed();
}

// With an animationSpeed of 1, a clip of 2 seconds and a span of 0.5 seconds give the speed 4.
// Without a clip, or with a span of 0 or less, the speed stays as it is.
void AnimationEffect::SetSpan(float seconds) {
    if (_animation && seconds > 0) SetSpeed(_animation->GetLength() / seconds);
}

void AnimationEffect::OnEnable() {
    if (animator) animator->SetEnabled(true);
    PushSpeed();
}

void AnimationEffect::OnDisable() {
    if (animator) animator->SetEnabled(false);
}

// Each random flip has an even chance and only ever switches flipping on, so a sprite that is
// already flipped stays flipped.
void AnimationEffect::OnStart() {
    PushSpeed();
    AnimStart();
    startTime = 0;
    if (_randomFlipX && NumberExtention::RandRate(0.5f) && _model) _model->isFlippedX = true;
    if (_randomFlipY && NumberExtention::RandRate(0.5f) && _model) _model->isFlippedY = true;
    if (_mirrorZ) TransformExtention::SetLocalPositionZ(GetNode(), _mirrorZOffset * GetNode().GetForward().z);
}

void AnimationEffect::OnFrame() {
    if (_autoDestroy) {
        if (animator && animator->GetNormalizedTime() >= 1) Dead();
        return;
    }
    if (_duration > 0.01f && _duration < startTime) Dead();
    startTime += Time::GetDelta();
}

void AnimationEffect::PlayFromStart(int stateHash) {
    SetEnabled(true);
    if (!animator) return;
    animator->SetEnabled(true);
    AnimationExtension::PlayForward(*animator, stateHash, ScreenAnimation::speed, 1);
}

void AnimationEffect::PlayBackward(int stateHash) {
    SetEnabled(true);
    if (!animator) return;
    animator->SetEnabled(true);
    AnimationExtension::PlayBackward(*animator, stateHash, ScreenAnimation::speed, 1);
}

// Raises the finish event before the node can be destroyed. If OnDead has listeners, this function
// neither fades nor destroys _entity, so they decide what happens to it.
void AnimationEffect::Dead() {
    SetEnabled(false);
    AnimFinish();
    if (_onDead.IsBound())
        _onDead.Invoke();
    else if (IFadable* fadable = _entity ? _entity->Get<IFadable>() : nullptr)
        fadable->Fade();
    else if (_entity)
        _entity->Destroy();
}

} // namespace Zorvan::Game
