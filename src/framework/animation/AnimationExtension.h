#pragma once

#include <string_view>

#include "engine/core/Curve.h"

namespace Zorvan {
class Animator;
class ClipPlayer;
} // namespace Zorvan

namespace Zorvan::Runtime {

namespace AnimationCurveExtension {

/// The time of the last key.
inline float Duration(const Curve& curve) { return curve.IsEmpty() ? 0 : curve.GetKeys().back().time; }

} // namespace AnimationCurveExtension

/// Plays animations forwards from their start and backwards from their end. States and parameters of an animator go by
/// their NameHash.
namespace AnimationExtension {

void PlayForward(ClipPlayer& player, std::string_view state, float speed);
void PlayBackward(ClipPlayer& player, std::string_view state, float speed);

void PlayForward(Animator& animator, int state);
/// The speed goes into a parameter, which the state follows.
void PlayForward(Animator& animator, int state, int speedParameter, float speed);
void PlayBackward(Animator& animator, int state, int speedParameter, float speed);

/// Begins anew and shows it at once.
void Reset(Animator& animator);
/// Whether it is between the start and the end of its state.
bool IsPlaying(const Animator& animator);

} // namespace AnimationExtension

} // namespace Zorvan::Runtime
