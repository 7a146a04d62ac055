/*
 * Switches a main animator and the animators of an optional group on and off together. Init must
 * run first, because it collects the group's animators for the other methods. Play enables them
 * all, but starts the state "Effect" by name only in the main animator.
 */
#include "game/effects/SixFireFoundation.h"

#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "framework/animation/AnimationExtension.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SixFireFoundationEffectPlayer) {
    ZORVAN_REQUIRED(_effectAnimator);
    ZORVAN_OPTIONAL(_paperGroup);
}

void SixFireFoundationEffectPlayer::Init() {
    // Without this, a second Init would list the same animators twice.
    paperAnimators.clear();
    if (_paperGroup)
        for (Animator* animator : _paperGroup->GetAllBelow<Animator>()) paperAnimators.push_back(animator);
}

void SixFireFoundationEffectPlayer::ResetState() {
    AnimationExtension::Reset(*_effectAnimator);
    for (const Ptr<Animator>& animator : paperAnimators) AnimationExtension::Reset(*animator);
}

void SixFireFoundationEffectPlayer::Play() {
    SetRunning(true);
    AnimationExtension::PlayForward(*_effectAnimator, HashName("Effect"));
}

void SixFireFoundationEffectPlayer::Clear() { SetRunning(false); }

void SixFireFoundationEffectPlayer::SetRunning(bool isRunning) {
    _effectAnimator->SetEnabled(isRunning);
    for (const Ptr<Animator>& animator : paperAnimators) animator->SetEnabled(isRunning);
}

} // namespace Zorvan::Game
