#pragma once

#include "tree/spell/Spell.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class EnemyPawnChunk;

/// The settings for the score that makes a fight excellent.
struct FBattleScoreboardData {
    /// The score that makes a fight excellent. Each killed enemy adds its supply, which is a measure of its strength.
    /// The required score is multiplied by a factor that grows during the run.
    float excellentScore = 100;
    static void Describe(RecordBuilder<FBattleScoreboardData>& record);
};

/// Counts the score of a fight. Each enemy that the hero kills adds points according to its strength. When the score is
/// high enough for an excellent fight, plays a hook once.
class BattleScoreboardLeaf : public SpellLeaf {
    ZORVAN_CLASS(BattleScoreboardLeaf, SpellLeaf)
public:
    const FBattleScoreboardData* thisData = nullptr;

    void Clear(FProbe* probe = nullptr) override;
    /// Starts counting. All attributes that increase the required score must be added before.
    void Play(FProbe* probe) override;
    void Reset(FProbe* probe);
    void AddEnemyScore(EnemyPawnChunk* enemyPawn, FProbe* probe);
    /// Increases the score that is required for an excellent fight. `attribute` is the fraction by which it increases:
    /// 0.25 means 25% more.
    void AddExcellentScale(AttributeLeaf* attribute, FProbe* probe);

    float GetScore() const { return scoreValue; }
    float GetArenaExcellentScore() const { return arenaExcellentScore; }
    FProcedure* OnExcellentAchieved() const { return excellentProcedureLeaf; }
    DungeonArenaLeaf* GetArena() const { return thisArena; }
    /// Sets the arena, and makes this leaf belong to the arena's object.
    void SetArena(DungeonArenaLeaf* value);

protected:
    void SetUp() override;

private:
    DungeonArenaLeaf* thisArena = nullptr;
    float scoreValue = 0, arenaExcellentScore = 0;
    AccumulateExpressLeaf* excellentScaleAttributeLeaf = New<AccumulateExpressLeaf>(1.0f);
    bool hasExcellentAchieved = false;
    FProcedure* excellentProcedureLeaf = nullptr;
};

} // namespace Zorvan::Game
