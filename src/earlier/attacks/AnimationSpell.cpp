/*
 * Changes an animator for as long as the spell lasts. Init finds the animator and, if there is a
 * clip to show, adds an override layer and settles which clip name it replaces. Affect fills the
 * layer and sets the speed; Defect empties it and puts the saved speed back.
 */
#include "earlier/attacks/AnimationSpell.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/OverrideController.h"
#include "engine/animation/StateController.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AnimationSpell, _animator, _animation, _animationKey, _speedKey);

void AnimationSpell::Init() {
    SpeedControlSpell::Init();
    if (!_animator) _animator = Get<Animator>();
    speedId = HashName(_speedKey.empty() ? "speed" : _speedKey);
    if (!_animation || !_animator || !_animator->GetController()) return;
    animatorOverrider = &_animator->AddOverride();
    const StateController* states = animatorOverrider->GetStates();
    replacedName = _animationKey;
    if (replacedName.empty() && states && !states->GetClipNames().empty())
        replacedName = states->GetClipNames().front();
}

void AnimationSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (!_animator) return;
    if (animatorOverrider) animatorOverrider->SetOverride(replacedName, _animation);
    // Only the first Affect saves the speed. If a repeated one did too, it would save the spell's
    // own speed: with 1 before the spell and 2 during it, Defect would leave the animator at 2.
    if (!std::exchange(affecting, true)) originSpeed = _animator->GetFloat(speedId);
    _animator->SetFloat(speedId, GetSpeed());
}

void AnimationSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    // Only this spell uses this override layer, so the original clip is visible again without the replacement.
    if (animatorOverrider) animatorOverrider->SetOverride(replacedName, nullptr);
    // Without an earlier Affect, originSpeed holds no saved speed, so the animator is left alone.
    if (std::exchange(affecting, false) && _animator) _animator->SetFloat(speedId, originSpeed);
}

} // namespace Zorvan::Game::Earlier
