#pragma once

#include <string>
#include <vector>

#include "game/dungeon/stages/StageOrder.h"
#include "tree/obstacle/Stage.h"

namespace Zorvan::Game {

class ArenaSlideEffectLeaf;
class DungeonArenaLeaf;
class DungeonArenaMiscAsset;
class DungeonArenaSourceBranch;
class GateLeaf;
class LegionRuneChunk;
class LootArenaLeaf;
class RewardAffixSourceAsset;
struct FDungeonStageData;

/// A stage of a run. It consists of several arenas, and moves the hero from one to the next in these steps:
///
///     TeleportNext ─ the hero flies out ─ StartSlide ─ the rooms slide ─ SlideFinished ─ the new arena starts
class DungeonStageLeaf : public StageLeaf, public IStageOrder {
    ZORVAN_CLASS(DungeonStageLeaf, StageLeaf)
public:
    FDungeonStageData* stageDataPointer = nullptr;
    /// The first arena of the stage or, in a resumed run, the arena where the run continues.
    LootArenaLeaf* beginArenaPtr = nullptr;

    void Construct() override;
    /// Begins the stage in its first arena.
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Creates the arenas to which the next gates lead, at most `count`. Adds them to `arenas` in random order.
    void GenerateNextArenas(std::vector<DungeonArenaLeaf*>& arenas, int count, FProbe* probe);
    /// Creates an arena from the data of a save. `reward` and `elite` may be null.
    DungeonArenaLeaf* GenerateArena(DungeonArenaSourceBranch* arenaSource, DungeonArenaMiscAsset* misc,
                                    RewardAffixSourceAsset* reward, LegionRuneChunk* elite, FProbe* probe);

    /// Returns false if the hero is dead or already on the way to another arena.
    bool CanTeleport() const;
    /// Moves the hero to the next arena. `gate` may be null. Does nothing and returns false if the hero is dead or
    /// already on the way to an arena.
    bool TeleportNext(DungeonArenaLeaf* arena, GateLeaf* gate, FProbe* probe);
    /// Moves the hero to an arena that does not count as a position in the stage, such as a reward arena. Does nothing
    /// and returns false if the hero is dead or already on the way to an arena.
    bool Teleport(DungeonArenaLeaf* arena, FProbe* probe);
    void StartSlide();
    void SlideFinished();
    void FinishArena();

    /// Returns the number of the stage in its run, counted from 0.
    int GetStageLevel() const override { return stageLevelValue; }
    void SetStageLevel(int value) { stageLevelValue = value; }
    /// Returns how many fights and rests the hero has entered in this stage. Reward arenas do not count.
    int GetArenaLevel() const override { return arenaLevelValue; }
    void SetArenaLevel(int value) { arenaLevelValue = value; }
    /// Returns true if this is the last stage of the run.
    bool IsFinalStage() const;
    /// Returns the position as a text for the player. "1-1" is the first fight of a run.
    std::string GetArenaTitle() const;
    DungeonArenaLeaf* GetCurrentArena() const { return currentArenaPointer; }

private:
    int stageLevelValue = 0, arenaLevelValue = 0;
    DungeonArenaLeaf *currentArenaPointer = nullptr, *destArenaPointer = nullptr;
    ArenaSlideEffectLeaf* arenaSlideEffectLeaf = nullptr;

    void InitBeginArena(FProbe* probe);
};

} // namespace Zorvan::Game
