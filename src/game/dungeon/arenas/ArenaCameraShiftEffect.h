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

/// Settings for the camera movement while the hero arrives. All times are in seconds of real time.
struct FArenaCameraShiftEffectData {
    Ptr<CurveSource> curve;
    float duration = 1;
    /// The hero appears after finishTime, and the arena begins after stopTime. Both times must be shorter than
    /// `duration`, otherwise the hero never appears or the arena never begins.
    float finishTime = 0, stopTime = 0;
    /// How long the camera waits at the end of its movement before it follows the hero.
    float freeCameraDelay = 0;
    /// Unused. Content can set these two hooks, but the ArenaCameraShiftEffectLeaf plays its own hooks instead.
    FFlipbookProcedureSourceData *onFinish = nullptr, *onStop = nullptr;
    static void Describe(RecordBuilder<FArenaCameraShiftEffectData>& record);
};

/// The component with the settings for a camera movement. Several arenas can share it.
class ArenaCameraShiftEffectSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(ArenaCameraShiftEffectSourceBranch, SpellSourceBranch)
public:
    FArenaCameraShiftEffectData shiftEffect;
};

/// Moves the camera through a room while the hero arrives. In loot arenas, also shows the name of the stage. During the
/// movement, plays two hooks: at OnFinish the hero appears, and later, at onStop, the arena begins.
class ArenaCameraShiftEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(ArenaCameraShiftEffectLeaf, TaskSpellLeaf)
public:
    const FArenaCameraShiftEffectData* dataPointer = nullptr;
    /// If true, the effect is also played when the hero comes through a gate. If false, it is played only at the start
    /// of a run.
    bool enabledFlag = false;

    void Construct() override;
    void Play(FProbe* probe) override;
    /// Ends the effect at once, so that the camera follows the hero again.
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
