#pragma once

#include <string_view>

#include "engine/core/Curve.h"

namespace Zorvan {
class Animator;
class ClipPlayer;
} // namespace Zorvan

namespace Zorvan::Runtime {

namespace AnimationCurveExtension {

/// Returns the time of the last key, or 0 for a curve without keys.
inline float Duration(const Curve& curve) { return curve.IsEmpty() ? 0 : curve.GetKeys().back().time; }

} // namespace AnimationCurveExtension

/// Plays animations forwards from their start or backwards from their end. States and parameters of an Animator are
/// given by their NameHash.
namespace AnimationExtension {

void PlayForward(ClipPlayer& player, std::string_view state, float speed);
void PlayBackward(ClipPlayer& player, std::string_view state, float speed);

void PlayForward(Animator& animator, int state);
/// Plays a state forwards. Writes the speed to a parameter, which must be the one that controls the speed of the state.
void PlayForward(Animator& animator, int state, int speedParameter, float speed);
/// Plays a state backwards. Writes the negative speed to a parameter, which must be the one that controls the speed of
/// the state.
void PlayBackward(Animator& animator, int state, int speedParameter, float speed);

/// Sets an animator back to its first state and shows that at once.
void Reset(Animator& animator);
/// Returns true while the animator is between the start and the end of its state.
bool IsPlaying(const Animator& animator);

} // namespace AnimationExtension

} // namespace Zorvan::Runtime
