#pragma once

#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/arenas/FightArena.h"
#include "game/roles/enemies/EnemyGrade.h"

namespace Zorvan::Game {

/// The settings of a boss fight.
struct FBossArenaData {
    std::vector<FEnemyGradeData> bosses;
    /// True for the last fight of a run.
    bool final = false;
    static void Describe(RecordBuilder<FBossArenaData>& record);
};

/// A fight against one or more bosses, who are already in the room when it becomes visible. The hero wins when the
/// first of them dies. The fight ends when the body of this boss has disappeared.
class BossArenaLeaf : public FightArenaLeaf {
    ZORVAN_CLASS(BossArenaLeaf, FightArenaLeaf)
public:
    FBossArenaData* bossArenaDataPtr = nullptr;

    void Construct() override;
    void RoomVisibled(FProbe* probe) override;
    void GenerateNext(FProbe* probe) override;
    void Start(FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finish(FProbe* probe) override;
    void Finished(FProbe* probe) override;
    void Suspend(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) override { Finished(probe); }
    void EnemyRuined(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    Vec3 GetCameraPosition() const override;

    /// Returns the boss that has appeared last.
    EnemyPawnChunk* GetBossPawn() const { return bossPawnChunk; }

private:
    Ptr<EnemyPawnChunk> bossPawnChunk;
    /// True once the fight is over. The remaining bosses then die, too, but their deaths must not end the fight again.
    bool isOver = false;
};

/// Describes the room of a boss fight, and the bosses in it.
class BossArenaSourceBranch : public ShiftingArenaSource<FightArenaSourceBranch> {
    ZORVAN_CLASS(BossArenaSourceBranch, ShiftingArenaSource<FightArenaSourceBranch>)
public:
    FBossArenaData boss;

    void DataLoaded() override;
    DungeonArenaLeaf* NewArena() override;
    void Assign(DungeonArenaLeaf& leaf) override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

/// The message that is shown after the hero's victory.
struct FBossArenaMiscData {
    CultureText stageClearAchievedMessage;
    static void Describe(RecordBuilder<FBossArenaMiscData>& record);
};

/// The rules of all boss fights.
class BossArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(BossArenaMiscAsset, DungeonArenaMiscAsset)
public:
    FBossArenaMiscData boss;
};

/// The rules for the last boss fight of a run. They are the same as for other boss fights. This separate kind exists
/// only so that the fight can have its own gate.
class FinalBossArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(FinalBossArenaMiscAsset, DungeonArenaMiscAsset)
public:
    Ptr<BossArenaMiscAsset> boss;
};

} // namespace Zorvan::Game
