#pragma once

#include "game/dungeon/arenas/BattleScoreboard.h"
#include "game/dungeon/arenas/DungeonArena.h"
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

/// A fight against waves that lasts a fixed time. Killing enough makes it excellent, and its reward affix then applies
/// to the loot. An elite combat is one with a legion rune.
class CombatArenaLeaf : public FightArenaLeaf {
    ZORVAN_CLASS(CombatArenaLeaf, FightArenaLeaf)
public:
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
    /// The time is over: the sweep begins.
    void Finished(FProbe* probe) override;
    void Suspend(FProbe* probe) override;
    /// The sweep has passed: on to the reward.
    void Stopped(FProbe* probe) override;
    void EnemyBorned(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void EnemyRuined(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void ExcellentAchieved(FProbe* probe);

    void GenerateRewardAffixSource(bool major);
    /// Only elite combats draw one.
    void GenerateEliteAffixSource(bool hard);
    void GenerateAffixSources(bool major, bool hard);
    /// Draws one; none when the arena has no legions for this place of the run.
    EnemyLegionSourceAsset* GetLegion() const;

    DungeonArenaMiscAsset* GetMisc() const override;
    BattleTimerLeaf* GetBattleTimer() const override { return battleTimerLeaf; }
    BattleScoreboardLeaf* GetBattleScoreboard() const { return battleScoreboardLeaf; }
    float GetSpawnFieldSize() const override;
    RewardAffixSourceAsset* GetRewardAffixSource() const override { return currentRewardAffixSource; }
    void SetRewardAffixSource(RewardAffixSourceAsset* value) override { currentRewardAffixSource = value; }
    LegionRuneChunk* GetEliteAffixClass() const override { return currentEliteAffixClass; }
    void SetEliteAffixClass(LegionRuneChunk* value) override { currentEliteAffixClass = value; }
    const FCombatArenaData* combatData = nullptr;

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
