#pragma once

#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/roles/enemies/EnemyGrade.h"

namespace Zorvan::Game {

struct FBossArenaData {
    std::vector<FEnemyGradeData> bosses;
    /// The last fight of a run.
    bool final = false;
    static void Describe(RecordBuilder<FBossArenaData>& record);
};

/// The bosses wait in the room as it slides in. The fight is won when the first of them falls, and is over when its
/// body has gone.
class BossArenaLeaf : public FightArenaLeaf {
    ZORVAN_CLASS(BossArenaLeaf, FightArenaLeaf)
public:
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

    FBossArenaData* bossArenaDataPtr = nullptr;
    /// The one that was spawned last.
    EnemyPawnChunk* GetBossPawn() const { return bossPawnChunk; }

private:
    Ptr<EnemyPawnChunk> bossPawnChunk;
    /// A second boss falls with the end of the fight, and must not end it again.
    bool isOver = false;
};

/// A room, and the bosses that wait in it.
class BossArenaSourceBranch : public ShiftingArenaSource<FightArenaSourceBranch> {
    ZORVAN_CLASS(BossArenaSourceBranch, ShiftingArenaSource<FightArenaSourceBranch>)
public:
    FBossArenaData boss;

    void DataLoaded() override;
    DungeonArenaLeaf* NewArena() override;
    void Assign(DungeonArenaLeaf& leaf) override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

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

/// By the rules of any boss, but with a gate of its own.
class FinalBossArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(FinalBossArenaMiscAsset, DungeonArenaMiscAsset)
public:
    Ptr<BossArenaMiscAsset> boss;

    const FBossArenaMiscData& GetBoss() const { return boss->boss; }
};

} // namespace Zorvan::Game
