#pragma once

#include <optional>

#include "framework/animation/Timeline.h"
#include "framework/movement/CameraMovement.h"
#include "framework/timers/CoroutineTask.h"
#include "game/dungeon/arenas/ArenaEffectData.h"
#include "tree/base/Probe.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonStageLeaf;
class GateLeaf;

/// Marks the start of the arena in which a run begins or is resumed.
class FArenaFirstStartProbeContext : public FProbeContext {
    ZORVAN_CLASS(FArenaFirstStartProbeContext, FProbeContext)
public:
    bool isShowTitle = true;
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

/// Slides the next room in from the side of its gate, and the old room out. The camera does not follow the hero until
/// the next arena begins.
class ArenaSlideEffectLeaf : public SpellLeaf {
    ZORVAN_CLASS(ArenaSlideEffectLeaf, SpellLeaf)
public:
    const FArenaSlideEffectData* dataPointer = nullptr;
    /// The gate through which the hero leaves, or null.
    GateLeaf* gatePointer = nullptr;

    void Construct() override;
    void StartSlide(DungeonArenaLeaf* currentArena, DungeonArenaLeaf* destArena);
    /// Moves both rooms. The value goes from 0 to 1.
    void UpdateSlide(float value);
    void SlideStopped();
    Vec3 CalculateIn() const;
    Vec3 CalculateOut() const;

    void SetStage(DungeonStageLeaf* value);

private:
    DungeonStageLeaf* thisStagePointer = nullptr;
    Vec3 originPosition{}, inPosition{}, outPosition{}, originCameraPosition{}, destCameraPosition{};
    DungeonArenaLeaf *currentArenaPointer = nullptr, *destArenaPointer = nullptr;
    Ptr<CameraMovement> cameraMovement;
    Timeline timeline;
};

/// Stops the camera from following the hero, and returns it. Returns null if there is none.
CameraMovement* HoldFollowCamera();
/// Lets the camera follow the hero again.
void ReleaseFollowCamera();

} // namespace Zorvan::Game
