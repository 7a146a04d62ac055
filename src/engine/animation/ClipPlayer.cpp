/*
 * Plays one clip of a list at a time. Play selects it by index, and Advance moves its time, shows
 * the pose and calls the passed events. The time stays in the State after a stop, so a later Play
 * goes on from there unless the caller resets it.
 */
#include "engine/animation/ClipPlayer.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(ClipPlayer) { type.Field("clips", &ClipPlayer::states); }

ZORVAN_RECORD(ClipPlayer::State, clip, speed);

float ClipPlayer::State::GetLength() const { return clip ? clip->GetLength() : 0; }

ClipPlayer::State* ClipPlayer::GetState(std::string_view name) {
    for (State& state : states)
        if (state.clip && state.clip->GetName() == name) return &state;
    return nullptr;
}

void ClipPlayer::Play(std::string_view name) {
    Wake();
    if (const State* state = GetState(name)) {
        playing = static_cast<int>(state - states.data());
        isFresh = true;
    }
}

void ClipPlayer::Begin() { playing = -1; }

void ClipPlayer::Advance(float seconds) {
    if (playing < 0) return;
    State& state = states[static_cast<std::size_t>(playing)];
    if (!state.clip) return Stop();
    AnimationClip& clip = *state.clip;
    const double length = clip.GetLength(), from = state.time / length, way = seconds * state.speed / length;
    const double to = clip.IsLooping() ? from + way : std::clamp(from + way, 0.0, 1.0);
    // At 1.9 of 2 seconds, a step of 0.2 gives `to` = 1.05. The stored time wraps to 0.1 seconds,
    // but MakeCalls needs the unwrapped 1.05.
    state.time = static_cast<float>((clip.IsLooping() ? to - std::floor(to) : to) * length);
    puppet.Show(clip, state.time / length, isFresh);
    // Leaves `isFresh` set, so events at the start wait until time passes.
    if (way == 0) return;
    // Stops before the events are called, so that an event can start a clip with Play. Clamping
    // returns the exact bound, which makes the comparison with == reliable.
    if (!clip.IsLooping() && to == (way > 0 ? 1 : 0)) Stop();
    MakeCalls(clip, from, to, clip.IsLooping(), std::exchange(isFresh, false));
}

} // namespace Zorvan
