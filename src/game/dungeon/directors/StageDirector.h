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

/// Picks the stages of a run, and moves the hero from one stage to the next. Also stores the current position in the
/// run for the save.
class StageDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(StageDirectorLeaf, GadgetDirectorLeaf)
public:
    /// The total damage to enemies since the last loot arena has started. Used for analytics.
    float arenaDamageAnalyst = 0;
    /// The asset of the stage that was generated most recently.
    Ptr<DungeonStageSourceAsset> currentStageAsset;

    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Creates the first stage after the run was started or resumed.
    DungeonStageLeaf* Generate(FProbe* probe);
    /// Creates a random stage. If `savedSources` is not empty, picks a stage that contains the arenas with these names.
    /// The first stage becomes the current one. Later stages become the current one in MoveNext.
    DungeonStageLeaf* Generate(int stageLevel, int arenaLevel, FProbe* probe,
                               const std::vector<std::string>& savedSources = {});
    DungeonStageLeaf* CreateStage(DungeonStageSourceAsset* asset, FProbe* probe);
    void GenerateNextArena(DungeonArenaLeaf* arena, FProbe* probe);
    /// Moves the hero to the next stage while the screen is black.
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
    /// Returns the saved number of fights and rests that the hero has entered in this stage.
    int GetArenaLevelArchiveData() const { return stageArchiveData.arenaLevel; }
    /// Returns the part of the save that contains the state of the arenas.
    FDungeonArenaArchive* GetArenaArchive() const { return arenaArchivePtr; }
    bool IsFighting() const { return stageArchiveData.arena.isFighting; }
    void SetFighting(bool value) { stageArchiveData.arena.isFighting = value; }

    // The functions below get and set the dungeon level that the player has chosen at home. The end of a run does not
    // change it.
    static int GetDungeonMainLevel();
    static void SetDungeonMainLevel(int value);
    static int GetDungeonSubLevel();
    static void SetDungeonSubLevel(int value);

    /// Returns the director of the current run, or null outside the dungeon.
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
