/*
 * Each frame either sets the rotation from a sine or adds a small turn to it.
 */
#include "framework/movement/RotationMovement.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(RotationMovement, startRotation, sinSpeed, sinDuration, axis, updateMode, speedScale);

void RotationMovement::OnStart() { time = 0; }

void RotationMovement::OnFrame() {
    constexpr float round = 6.2831853f;
    const float delta = updateMode == AnimationUpdateMode::Unscaled ? Time::GetUnscaledDelta() : Time::GetDelta();
    if (sinDuration > 0) {
        GetNode().SetRotation(RotationAbout(Normalized(axis), sinSpeed * std::sin(time)));
        // Time wraps after a full period, so the sine continues smoothly. With sinDuration 2, one
        // swing there and back takes about 3.14 seconds.
        time = std::fmod(time + delta * sinDuration, round);
    } else {
        GetNode().Rotate(axis, delta * GetSpeed());
    }
}

void RotationMovement::Reset() {
    time = 0;
    GetNode().SetRotation(startRotation);
}

void RotationMovement::Reverse() {
    // Each mode reads only one of these, so both change sign.
    speedScale = -speedScale;
    sinSpeed = -sinSpeed;
}

} // namespace Zorvan::Runtime
