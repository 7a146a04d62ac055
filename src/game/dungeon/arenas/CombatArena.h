#pragma once

#include "game/dungeon/arenas/BattleScoreboard.h"
#include "game/dungeon/arenas/BattleTimer.h"
#include "game/dungeon/arenas/FightArena.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

class CombatClearSpellLeaf;
class EnemyLegionLeaf;
class EnemyLegionSourceAsset;
class LegionRuneLeaf;
class RewardArenaLeaf;
struct FCombatArenaData;
struct FCombatArenaMiscData;
struct FCombatEliteAffixData;
struct FCombatRewardAffixData;

/// A fight against waves of enemies that lasts a fixed time. If the hero kills enough of them the fight is excellent,
/// and adds its prize to the loot. A fight with a legion rune is an elite combat.
class CombatArenaLeaf : public FightArenaLeaf {
    ZORVAN_CLASS(CombatArenaLeaf, FightArenaLeaf)
public:
    const FCombatArenaData* combatData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Build(DungeonArenaMiscAsset* misc, FProbe* probe) override;
    void RoomVisibled(FProbe* probe) override;
    void GenerateNext(FProbe* probe) override;
    void Start(FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finish(FProbe* probe) override;
    /// Called when the time is over. A sweep kills all enemies that are left.
    void Finished(FProbe* probe) override;
    void Suspend(FProbe* probe) override;
    /// Called when the sweep is over. The hero gets the reward.
    void Stopped(FProbe* probe) override;
    void EnemyBorned(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void EnemyRuined(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void ExcellentAchieved(FProbe* probe);

    /// Picks at random the prize that the fight promises.
    void GenerateRewardAffixSource(bool major);
    /// Picks a rune at random if this is an elite combat.
    void GenerateEliteAffixSource(bool hard);
    void GenerateAffixSources(bool major, bool hard);
    /// Picks one of the arena's legions at random. Returns null if it has none for this position of the run.
    EnemyLegionSourceAsset* GetLegion() const;

    DungeonArenaMiscAsset* GetMisc() const override;
    BattleTimerLeaf* GetBattleTimer() const override { return battleTimerLeaf; }
    BattleScoreboardLeaf* GetBattleScoreboard() const { return battleScoreboardLeaf; }
    float GetSpawnFieldSize() const override;
    RewardAffixSourceAsset* GetRewardAffixSource() const override { return currentRewardAffixSource; }
    void SetRewardAffixSource(RewardAffixSourceAsset* value) override { currentRewardAffixSource = value; }
    LegionRuneChunk* GetEliteAffixClass() const override { return currentEliteAffixClass; }
    void SetEliteAffixClass(LegionRuneChunk* value) override { currentEliteAffixClass = value; }

protected:
    void SetUp() override;

private:
    BattleTimerLeaf* battleTimerLeaf = New<BattleTimerLeaf>();
    BattleScoreboardLeaf* battleScoreboardLeaf = New<BattleScoreboardLeaf>();
    RewardArenaLeaf* rewardArenaPointer = nullptr;
    CombatClearSpellLeaf* combatClearSpellLeaf = nullptr;
    Ptr<DungeonArenaMiscAsset> miscData;
    FCombatArenaMiscData* combatMiscData = nullptr;
    const FCombatRewardAffixData* combatRewardData = nullptr;
    const FCombatEliteAffixData* combatEliteData = nullptr;
    Ptr<RewardAffixSourceAsset> currentRewardAffixSource;
    Ptr<LegionRuneChunk> currentEliteAffixClass;
    LegionRuneLeaf* legionRunePtr = nullptr;
    EnemyLegionLeaf* enemyLegionLeaf = nullptr;
    Ref<FTransformProbeContext> transformProbeContext = MakeRef<FTransformProbeContext>();

    void RefreshMisc();
};

} // namespace Zorvan::Game
