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

/// Picks the stage of each stage level, moves the hero from one stage into the next, and keeps where the run stands
/// for its save.
class StageDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(StageDirectorLeaf, GadgetDirectorLeaf)
public:
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// The stage in which the run begins, or goes on.
    DungeonStageLeaf* Generate(FProbe* probe);
    /// The first stage becomes the current one; a later one waits for MoveNext. The drawn stage gives way to another
    /// when only that one holds the arena sources that a save names.
    DungeonStageLeaf* Generate(int stageLevel, int arenaLevel, FProbe* probe,
                               const std::vector<std::string>& savedSources = {});
    DungeonStageLeaf* CreateStage(DungeonStageSourceAsset* asset, FProbe* probe);
    void GenerateNextArena(DungeonArenaLeaf* arena, FProbe* probe);
    /// Takes the hero into the waiting stage, behind a black screen.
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
    /// That of the current stage; none before there is one.
    DungeonArenaLeaf* GetCurrentArena() const;
    /// The one that was drawn last.
    int GetStageLevelArchiveData() const { return stageArchiveData.stageLevel; }
    int GetArenaLevelArchiveData() const { return stageArchiveData.arenaLevel; }
    /// The arena record of the save, from which arenas restore themselves.
    FDungeonArenaArchive* GetArenaArchive() const { return arenaArchivePtr; }
    bool IsFighting() const { return stageArchiveData.arena.isFighting; }
    void SetFighting(bool value) { stageArchiveData.arena.isFighting = value; }
    /// The damage dealt to enemies since the last loot arena began.
    float arenaDamageAnalyst = 0;

    // The level that the player has chosen at home; it outlasts the run.
    static int GetDungeonMainLevel();
    static void SetDungeonMainLevel(int value);
    static int GetDungeonSubLevel();
    static void SetDungeonSubLevel(int value);

    /// None outside the dungeon.
    static StageDirectorLeaf* Get();

private:
    std::vector<Ptr<DungeonStageSourceAsset>> stageAssetList;
    Ptr<DungeonStageSourceAsset> currentStageAsset;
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
