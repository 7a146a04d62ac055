#pragma once

#include "framework/animation/CurveSource.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// How the camera moves while the hero arrives. All times are seconds of real time. The finish and the stop must come
/// before the end of the duration, or they never happen.
struct FArenaCameraShiftEffectData {
    Ptr<CurveSource> curve;
    float duration = 1;
    /// The time at which the hero appears, and the time at which the arena begins.
    float finishTime = 0, stopTime = 0;
    /// How long the camera stays at the end of its way before it follows the hero.
    float freeCameraDelay = 0;
    static void Describe(RecordBuilder<FArenaCameraShiftEffectData>& record);
};

/// Holds a movement of the camera that several arenas can share.
class ArenaCameraShiftEffectSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(ArenaCameraShiftEffectSourceBranch, SpellSourceBranch)
public:
    FArenaCameraShiftEffectData shiftEffect;
};

/// How one room replaces the other.
struct FArenaSlideEffectData {
    Ptr<CurveSource> curve;
    /// Seconds.
    float duration = 1;
    /// How many units the rooms slide: sideways for a gate at the side, and upwards or downwards for any other.
    float distanceX = 67, distanceY = 50;
    static void Describe(RecordBuilder<FArenaSlideEffectData>& record);
};

} // namespace Zorvan::Game
