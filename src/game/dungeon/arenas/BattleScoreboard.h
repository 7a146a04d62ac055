#pragma once

#include "tree/spell/Delay.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class EnemyPawnChunk;

struct FBattleTimerData {
    /// Seconds, before the run's progress scales them.
    float duration = 30;
    static void Describe(RecordBuilder<FBattleTimerData>& record);
};

/// Counts the time that a combat lasts, and stands still while the hero is dead.
class BattleTimerLeaf : public DelaySpellNativeLeaf {
    ZORVAN_CLASS(BattleTimerLeaf, DelaySpellNativeLeaf)
public:
    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    float GetDeltaTime() const override;
    FProcedure* NewProcedure() override;

    DungeonArenaLeaf* GetArena() const { return thisArena; }
    void SetArena(DungeonArenaLeaf* value);
    void SetData(const FBattleTimerData* value) { thisData = value; }

private:
    DungeonArenaLeaf* thisArena = nullptr;
    const FBattleTimerData* thisData = nullptr;
};

struct FBattleScoreboardData {
    /// The supply that must fall, before the run's progress scales it.
    float excellentScore = 100;
    static void Describe(RecordBuilder<FBattleScoreboardData>& record);
};

/// Adds up the supply of the enemies that the hero kills, and tells once when that makes the fight excellent.
class BattleScoreboardLeaf : public SpellLeaf {
    ZORVAN_CLASS(BattleScoreboardLeaf, SpellLeaf)
public:
    void Clear(FProbe* probe = nullptr) override;
    /// What was added to the scale before counts.
    void Play(FProbe* probe) override;
    void Reset(FProbe* probe);
    void AddEnemyScore(EnemyPawnChunk* enemyPawn, FProbe* probe);
    void AddExcellentScale(AttributeLeaf* attribute, FProbe* probe);

    float GetScore() const { return scoreValue; }
    float GetArenaExcellentScore() const { return arenaExcellentScore; }
    FProcedure* OnExcellentAchieved() const { return excellentProcedureLeaf; }
    DungeonArenaLeaf* GetArena() const { return thisArena; }
    void SetArena(DungeonArenaLeaf* value);
    void SetData(const FBattleScoreboardData* value) { thisData = value; }

protected:
    void SetUp() override;

private:
    DungeonArenaLeaf* thisArena = nullptr;
    const FBattleScoreboardData* thisData = nullptr;
    float scoreValue = 0, arenaExcellentScore = 0;
    AccumulateExpressLeaf* excellentScaleAttributeLeaf = New<AccumulateExpressLeaf>(1.0f);
    bool hasExcellentAchieved = false;
    FProcedure* excellentProcedureLeaf = nullptr;
};

} // namespace Zorvan::Game
