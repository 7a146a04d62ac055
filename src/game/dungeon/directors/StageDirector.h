#pragma once

#include <string>
#include <vector>

#include "game/saves/BattleStateArchive.h"
#include "tree/domain/Directors.h"
#include "tree/store/RandomizeSequencer.h"

namespace Zorvan::Game {

class BattleStateArchiveStreamLeaf;
class DungeonArenaLeaf;
class DungeonStageLeaf;
class DungeonStageSourceAsset;

/// Picks the stages of a run, and leads the hero from each into the next. For the save, it keeps where the run stands.
class StageDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(StageDirectorLeaf, GadgetDirectorLeaf)
public:
    /// The damage dealt to enemies since the last loot arena began, for analytics.
    float arenaDamageAnalyst = 0;
    /// The stage that was picked last.
    Ptr<DungeonStageSourceAsset> currentStageAsset;

    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Creates the stage in which the run begins or is resumed.
    DungeonStageLeaf* Generate(FProbe* probe);
    /// Creates a stage. The first one becomes the current stage, and a later one waits for MoveNext. The stage is
    /// picked at random. If a save names arenas, it must contain them.
    DungeonStageLeaf* Generate(int stageLevel, int arenaLevel, FProbe* probe,
                               const std::vector<std::string>& savedSources = {});
    DungeonStageLeaf* CreateStage(DungeonStageSourceAsset* asset, FProbe* probe);
    void GenerateNextArena(DungeonArenaLeaf* arena, FProbe* probe);
    /// Leads the hero into the waiting stage, behind a black screen.
    void MoveNext(FProbe* probe);
    void MoveStopped();
    void ChangeArenaLevel(int stageLevel, int arenaLevel);

    void RecordArenaLevel();
    void InitSequencer(int seed) { randomizeSequencer->InitSeed(seed); }
    void RecordSequencer() { randomizeSequencer->Record(); }
    void SerializeArchive(FProbe* probe);
    void Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    void Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);

    DungeonStageLeaf* GetCurrentStage() const { return currentStageLeaf; }
    /// Returns the current arena of the current stage, or null.
    DungeonArenaLeaf* GetCurrentArena() const;
    /// Returns the position that the save contains.
    int GetArenaLevelArchiveData() const { return stageArchiveData.arenaLevel; }
    /// Returns the part of the save from which arenas restore themselves.
    FDungeonArenaArchive* GetArenaArchive() const { return arenaArchivePtr; }
    bool IsFighting() const { return stageArchiveData.arena.isFighting; }
    void SetFighting(bool value) { stageArchiveData.arena.isFighting = value; }

    // The player chooses the dungeon level at home. It stays the same after the run.
    static int GetDungeonMainLevel();
    static void SetDungeonMainLevel(int value);
    static int GetDungeonSubLevel();
    static void SetDungeonSubLevel(int value);

    /// Returns null outside the dungeon.
    static StageDirectorLeaf* Get();

private:
    std::vector<Ptr<DungeonStageSourceAsset>> stageAssetList;
    DungeonStageLeaf *currentStageLeaf = nullptr, *nextStageLeaf = nullptr;
    FDungeonStageArchive stageArchiveData;
    FDungeonArenaArchive* arenaArchivePtr = &stageArchiveData.arena;
    RandomizeSequencer* randomizeSequencer = New<RandomizeSequencer>();

    std::vector<std::string> GetSavedSources() const;
    DungeonStageSourceAsset* DrawStage(const std::vector<std::string>& savedSources);
    void RecordLevelsOf(const DungeonStageLeaf& stage);
    void MoveStart();
    void MoveFinish();
};

} // namespace Zorvan::Game
