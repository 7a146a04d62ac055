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

/// One stage of a run. It is a chain of arenas, and leads the hero from each to the next:
///
///     TeleportNext ─ the hero flies out ─ StartSlide ─ the rooms slide ─ SlideFinished ─ the new arena starts
class DungeonStageLeaf : public StageLeaf, public IStageOrder {
    ZORVAN_CLASS(DungeonStageLeaf, StageLeaf)
public:
    FDungeonStageData* stageDataPointer = nullptr;
    /// The arena in which the stage begins, or in which a resumed run goes on.
    LootArenaLeaf* beginArenaPtr = nullptr;

    void Construct() override;
    /// Begins the stage in its first arena.
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Adds at most the given number of arenas for the next position, in random order.
    void GenerateNextArenas(std::vector<DungeonArenaLeaf*>& arenas, int count, FProbe* probe);
    /// Creates an arena as a save describes it. The reward and the elite rune may be null.
    DungeonArenaLeaf* GenerateArena(DungeonArenaSourceBranch* arenaSource, DungeonArenaMiscAsset* misc,
                                    RewardAffixSourceAsset* reward, LegionRuneChunk* elite, FProbe* probe);

    /// Returns false while the hero is on the way to another arena, and when it has fallen.
    bool CanTeleport() const;
    /// Leads the hero into the next arena. The gate may be null. Returns false while the hero is on the way already.
    bool TeleportNext(DungeonArenaLeaf* arena, GateLeaf* gate, FProbe* probe);
    /// Leads the hero into an arena that does not count as a position, such as the one with the reward of a fight.
    bool Teleport(DungeonArenaLeaf* arena, FProbe* probe);
    void StartSlide();
    void SlideFinished();
    void FinishArena();

    /// Returns the number of the stage in its run, counted from 0.
    int GetStageLevel() const override { return stageLevelValue; }
    void SetStageLevel(int value) { stageLevelValue = value; }
    /// Returns the current position in the stage, counted from 0. Fights and rests are positions; a reward arena
    /// belongs to its fight.
    int GetArenaLevel() const override { return arenaLevelValue; }
    void SetArenaLevel(int value) { arenaLevelValue = value; }
    /// Tells whether the run ends with this stage.
    bool IsFinalStage() const;
    /// Returns the position as the player reads it: "1-1" is the first fight of a run.
    std::string GetArenaTitle() const;
    DungeonArenaLeaf* GetCurrentArena() const { return currentArenaPointer; }

private:
    int stageLevelValue = 0, arenaLevelValue = 0;
    DungeonArenaLeaf *currentArenaPointer = nullptr, *destArenaPointer = nullptr;
    ArenaSlideEffectLeaf* arenaSlideEffectLeaf = nullptr;

    void InitBeginArena(FProbe* probe);
};

} // namespace Zorvan::Game
