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

/// A fight of fixed duration against waves of enemies. If the hero kills enough enemies, the fight is excellent, and
/// its prize is added to the loot. A fight with a legion rune is called an elite combat.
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
    /// Called when the time is over. Fires the bullet that kills all remaining enemies.
    void Finished(FProbe* probe) override;
    void Suspend(FProbe* probe) override;
    /// Called when all remaining enemies were killed. Leads the hero to the reward.
    void Stopped(FProbe* probe) override;
    void EnemyBorned(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void EnemyRuined(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void ExcellentAchieved(FProbe* probe);

    /// Picks the random prize that the hero gets if the fight is excellent. If `major` is true, picks from the major
    /// prizes, otherwise from the minor ones.
    void GenerateRewardAffixSource(bool major);
    /// If this is an elite combat, picks a random rune that makes the fight harder. Picks from the hard runes if `hard`
    /// is true, otherwise from the easy ones.
    void GenerateEliteAffixSource(bool hard);
    void GenerateAffixSources(bool major, bool hard);
    /// Returns a random legion of the arena, or null if the arena has none for this position in the run.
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
