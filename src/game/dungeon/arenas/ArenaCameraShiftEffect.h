#pragma once

#include <optional>

#include "framework/animation/CurveSource.h"
#include "framework/timers/CoroutineTask.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Runtime {
class CameraMovement;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class DungeonArenaLeaf;
class FFlipbookProcedureSourceData;

/// How the camera moves while the hero arrives. All times are seconds of real time. The finish and the stop must come
/// before the end of the duration, or they never happen.
struct FArenaCameraShiftEffectData {
    Ptr<CurveSource> curve;
    float duration = 1;
    /// The time at which the hero appears, and the time at which the arena begins.
    float finishTime = 0, stopTime = 0;
    /// How long the camera stays at the end of its way before it follows the hero.
    float freeCameraDelay = 0;
    /// Content may set these two, but nothing plays them.
    FFlipbookProcedureSourceData *onFinish = nullptr, *onStop = nullptr;
    static void Describe(RecordBuilder<FArenaCameraShiftEffectData>& record);
};

/// Holds a movement of the camera that several arenas can share.
class ArenaCameraShiftEffectSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(ArenaCameraShiftEffectSourceBranch, SpellSourceBranch)
public:
    FArenaCameraShiftEffectData shiftEffect;
};

/// Moves the camera through a room while the hero arrives, and shows the name of the stage in loot arenas. On its way
/// it plays its finish hook, at which the hero appears, and then its stop hook, at which the arena begins.
class ArenaCameraShiftEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(ArenaCameraShiftEffectLeaf, TaskSpellLeaf)
public:
    const FArenaCameraShiftEffectData* dataPointer = nullptr;
    /// Whether the effect also plays when the hero comes through a gate, and not only at the start of a run.
    bool enabledFlag = false;

    void Construct() override;
    void Play(FProbe* probe) override;
    /// Ends the effect at once, and lets the camera follow the hero again.
    void Stop(FProbe* probe) override;
    void ShowArenaTitle(bool value);

    FProcedure* OnFinish() const { return finishProcedureLeaf; }
    DungeonArenaLeaf* GetArena() const { return arenaPointer; }
    void SetArena(DungeonArenaLeaf* value);

protected:
    void SetUp() override;

private:
    Ptr<CameraMovement> cameraMovement;
    DungeonArenaLeaf* arenaPointer = nullptr;
    FProcedure* finishProcedureLeaf = nullptr;
    std::optional<CoroutineTask> shiftTask;

    Routine RunShiftTo(Ref<FProbe> probe);
};

} // namespace Zorvan::Game
