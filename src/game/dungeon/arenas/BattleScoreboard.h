#pragma once

#include "tree/spell/Spell.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class EnemyPawnChunk;

/// What it takes to fight excellently.
struct FBattleScoreboardData {
    /// The supply of the enemies that the hero must kill. The position in the run scales it.
    float excellentScore = 100;
    static void Describe(RecordBuilder<FBattleScoreboardData>& record);
};

/// Counts what the hero has killed, by the supply of each enemy. It plays its hook once when the fight becomes
/// excellent.
class BattleScoreboardLeaf : public SpellLeaf {
    ZORVAN_CLASS(BattleScoreboardLeaf, SpellLeaf)
public:
    const FBattleScoreboardData* thisData = nullptr;

    void Clear(FProbe* probe = nullptr) override;
    /// Begins to count. Whatever raises the score for an excellent fight must be added before.
    void Play(FProbe* probe) override;
    void Reset(FProbe* probe);
    void AddEnemyScore(EnemyPawnChunk* enemyPawn, FProbe* probe);
    /// Raises the score for an excellent fight.
    void AddExcellentScale(AttributeLeaf* attribute, FProbe* probe);

    float GetScore() const { return scoreValue; }
    float GetArenaExcellentScore() const { return arenaExcellentScore; }
    FProcedure* OnExcellentAchieved() const { return excellentProcedureLeaf; }
    DungeonArenaLeaf* GetArena() const { return thisArena; }
    /// Sets the arena, and takes over its object.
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
