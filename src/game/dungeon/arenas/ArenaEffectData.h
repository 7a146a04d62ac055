#pragma once

#include "framework/animation/CurveSource.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class FFlipbookProcedureSourceData;

/// Times are seconds of real time. Finish and stop must lie before the end of the duration, or they never come.
struct FArenaCameraShiftEffectData {
    Ptr<CurveSource> curve;
    float duration = 1;
    /// When the hero appears, and when the arena counts as started.
    float finishTime = 0, stopTime = 0;
    /// How long the camera stays after the shift.
    float freeCameraDelay = 0;
    FFlipbookProcedureSourceData *onFinish = nullptr, *onStop = nullptr;
    static void Describe(RecordBuilder<FArenaCameraShiftEffectData>& record);
};

/// A camera shift that several arenas may share.
class ArenaCameraShiftEffectSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(ArenaCameraShiftEffectSourceBranch, SpellSourceBranch)
public:
    FArenaCameraShiftEffectData shiftEffect;
};

struct FArenaSlideEffectData {
    Ptr<CurveSource> curve;
    float duration = 1;
    /// How far the rooms slide through a gate at the side, and through any other.
    float distanceX = 67, distanceY = 50;
    static void Describe(RecordBuilder<FArenaSlideEffectData>& record);
};

} // namespace Zorvan::Game
