#pragma once

#include <string>
#include <vector>

#include "game/dungeon/stages/StageOrder.h"
#include "tree/obstacle/Maze.h"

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

/// One stage of a run: a chain of arenas, and the passage from each to the next.
///
///     TeleportNext ─ the hero flies out ─ StartSlide ─ the rooms slide ─ SlideFinished ─ the new arena starts
class DungeonStageLeaf : public StageLeaf, public IStageOrder {
    ZORVAN_CLASS(DungeonStageLeaf, StageLeaf)
public:
    void Construct() override;
    /// The stage becomes the one that is played, at its begin arena.
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Draws at most count arenas for the position after the current one, and shuffles the list.
    void GenerateNextArenas(std::vector<DungeonArenaLeaf*>& arenas, int count, FProbe* probe);
    /// Makes an arena as it was saved. Reward and elite may be none.
    DungeonArenaLeaf* GenerateArena(DungeonArenaSourceBranch* arenaSource, DungeonArenaMiscAsset* misc,
                                    RewardAffixSourceAsset* reward, LegionRuneChunk* elite, FProbe* probe);

    bool CanTeleport() const;
    /// Takes the hero on into an arena, through a gate or without one; false while a passage is under way.
    bool TeleportNext(DungeonArenaLeaf* arena, GateLeaf* gate, FProbe* probe);
    /// The same without counting the arena as a position.
    bool Teleport(DungeonArenaLeaf* arena, FProbe* probe);
    void StartSlide();
    void SlideFinished();
    void FinishArena();

    /// Both count from 0. Fights and rests are positions; a reward arena belongs to its fight.
    int GetStageLevel() const override { return stageLevelValue; }
    void SetStageLevel(int value) { stageLevelValue = value; }
    int GetArenaLevel() const override { return arenaLevelValue; }
    void SetArenaLevel(int value) { arenaLevelValue = value; }
    bool IsFinalStage() const;
    /// "1-1" is the first fight of a run.
    std::string GetArenaTitle() const;
    FDungeonStageData* stageDataPointer = nullptr;
    DungeonArenaLeaf* GetCurrentArena() const { return currentArenaPointer; }
    LootArenaLeaf* beginArenaPtr = nullptr;

private:
    int stageLevelValue = 0, arenaLevelValue = 0;
    DungeonArenaLeaf *currentArenaPointer = nullptr, *destArenaPointer = nullptr;
    ArenaSlideEffectLeaf* arenaSlideEffectLeaf = nullptr;

    void InitBeginArena(FProbe* probe);
};

} // namespace Zorvan::Game
