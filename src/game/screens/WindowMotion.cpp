/*
 * Turns opening and closing into a play direction, and uses the clip's events to tell when the
 * motion has ended.
 */
#include "game/screens/WindowMotion.h"

#include "engine/animation/Animator.h"

namespace Zorvan::Game {

namespace {

void Play(Animator& animator, bool isForward, float speed) {
    if (isForward)
        ScreenAnimation::PlayForward(animator, speed);
    else
        ScreenAnimation::PlayBackward(animator, speed);
}

} // namespace

void WindowMotion::Open(Animator& animator, float speed) {
    Play(animator, opensForward, speed);
    state = EffectState::appear;
}

void WindowMotion::Close(Animator& animator, float speed) {
    // If the clip starts in the open pose, opensForward is false and closing plays forwards.
    Play(animator, !opensForward, speed);
    state = EffectState::fade;
}

void WindowMotion::Stop(Animator& animator) {
    animator.SetEnabled(false);
    state = EffectState::none;
}

bool WindowMotion::Reach(int pose) {
    // Opening from the closed pose may report 0 first. That does not match appear, so Reach
    // returns false, and the later 1 ends the motion.
    if (pose == openPose && state == EffectState::appear)
        state = EffectState::idle;
    else if (pose == closedPose && state == EffectState::fade)
        state = EffectState::none;
    else
        return false;
    return true;
}

} // namespace Zorvan::Game
