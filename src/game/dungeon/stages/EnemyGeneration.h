#pragma once

#include "game/dungeon/stages/StageOrder.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// How hard the fights are, from one position of a run on.
struct FEnemyGenerationData : FStageOrderData {
    /// Factors for the number of enemies alive at once, and for the time that a fight lasts. Both also raise the score
    /// of an excellent fight.
    float spawnCountScale = 1, combatDurationScale = 1;
    /// The rank with which enemies appear. A higher rank gives them more health.
    float enemyRank = 0;
    static void Describe(RecordBuilder<FEnemyGenerationData>& record);
};

/// One entry of the table by which fights get harder.
class EnemyGenerationSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(EnemyGenerationSourceBranch, SkillSourceBranch)
public:
    FEnemyGenerationData generation;
};

} // namespace Zorvan::Game
