/*
 * Starts animations at either end by setting the speed and the start time. For a ClipPlayer, both
 * are written to the state itself. For an Animator, the speed goes through a parameter and the
 * start is a normalized time, 0 or 1.
 */
#include "framework/animation/AnimationExtension.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"

namespace Zorvan::Runtime {

namespace {

void Play(ClipPlayer& player, std::string_view name, bool isForward, float speed) {
    ClipPlayer::State* state = player.GetState(name);
    if (!state) return;
    // Backwards play starts at the end: a clip of 2 seconds at speed 1.5 gets time 2 and speed
    // -1.5.
    state->time = isForward ? 0 : state->clip->GetLength();
    state->speed = isForward ? speed : -speed;
    player.Play(name);
}

} // namespace

void AnimationExtension::PlayForward(ClipPlayer& player, std::string_view state, float speed) {
    Play(player, state, true, speed);
}
void AnimationExtension::PlayBackward(ClipPlayer& player, std::string_view state, float speed) {
    Play(player, state, false, speed);
}

void AnimationExtension::PlayForward(Animator& animator, int state) { animator.Play(state, 0); }

void AnimationExtension::PlayForward(Animator& animator, int state, int speedParameter, float speed) {
    animator.SetFloat(speedParameter, speed);
    animator.Play(state, 0);
}

void AnimationExtension::PlayBackward(Animator& animator, int state, int speedParameter, float speed) {
    animator.SetFloat(speedParameter, -speed);
    animator.Play(state, 1);
}

void AnimationExtension::Reset(Animator& animator) {
    animator.Rebind();
    // An update by zero seconds applies the rebound state without advancing it.
    animator.Update(0);
}

bool AnimationExtension::IsPlaying(const Animator& animator) {
    const float time = animator.GetNormalizedTime();
    // Both bounds are exclusive, so a time of exactly 0 or 1 does not count as playing.
    return animator.IsEnabled() && time > 0 && time < 1;
}

} // namespace Zorvan::Runtime
