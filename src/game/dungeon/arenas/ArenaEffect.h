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

/// Marks the start of the arena in which a run begins or goes on.
class FArenaFirstStartProbeContext : public FProbeContext {
    ZORVAN_CLASS(FArenaFirstStartProbeContext, FProbeContext)
public:
    bool isShowTitle = true;
};

/// Leads the camera through a room while the hero arrives, and shows the stage's title in loot arenas. On its way it
/// performs its finish procedure, then its stop procedure.
class ArenaCameraShiftEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(ArenaCameraShiftEffectLeaf, TaskSpellLeaf)
public:
    void Construct() override;
    void Play(FProbe* probe) override;
    /// Ends it wherever it is, and lets go of the camera.
    void Stop(FProbe* probe) override;
    void ShowArenaTitle(bool value);

    FProcedure* OnFinish() const { return finishProcedureLeaf; }
    DungeonArenaLeaf* GetArena() const { return arenaPointer; }
    void SetArena(DungeonArenaLeaf* value);
    void SetData(const FArenaCameraShiftEffectData* value) { dataPointer = value; }
    /// Whether it also plays when the arena is entered through a gate.
    bool IsEnabled() const { return enabledFlag; }
    void SetEnabled(bool value) { enabledFlag = value; }

protected:
    void SetUp() override;

private:
    Ptr<CameraMovement> cameraMovement;
    DungeonArenaLeaf* arenaPointer = nullptr;
    const FArenaCameraShiftEffectData* dataPointer = nullptr;
    bool enabledFlag = false;
    FProcedure* finishProcedureLeaf = nullptr;
    std::optional<CoroutineTask> shiftTask;

    Routine RunShiftTo(Ref<FProbe> probe);
};

/// Slides the next room in from the side of its gate, and the old one out. The camera stays held for the next arena.
class ArenaSlideEffectLeaf : public SpellLeaf {
    ZORVAN_CLASS(ArenaSlideEffectLeaf, SpellLeaf)
public:
    void Construct() override;
    void StartSlide(DungeonArenaLeaf* currentArena, DungeonArenaLeaf* destArena);
    /// From 0 to 1.
    void UpdateSlide(float value);
    void SlideStopped();
    Vec3 CalculateIn() const;
    Vec3 CalculateOut() const;

    void SetStage(DungeonStageLeaf* value);
    void SetData(const FArenaSlideEffectData* value) { dataPointer = value; }
    GateLeaf* gatePointer = nullptr;

private:
    DungeonStageLeaf* thisStagePointer = nullptr;
    const FArenaSlideEffectData* dataPointer = nullptr;
    Vec3 originPosition{}, inPosition{}, outPosition{}, originCameraPosition{}, destCameraPosition{};
    DungeonArenaLeaf *currentArenaPointer = nullptr, *destArenaPointer = nullptr;
    Ptr<CameraMovement> cameraMovement;
    Timeline timeline;
};

/// The camera that follows the hero: taken from it, and given back. Both do nothing where there is none.
CameraMovement* HoldFollowCamera();
void ReleaseFollowCamera();

} // namespace Zorvan::Game
