#pragma once

#include "game/dungeon/stages/StageOrder.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// The difficulty of the fights, from a certain position in the run on.
struct FEnemyGenerationData : FStageOrderData {
    /// Factors for the number of living enemies and for the duration of a fight. The score for an excellent fight is
    /// also multiplied by both.
    float spawnCountScale = 1, combatDurationScale = 1;
    /// The rank of new enemies. Enemies with a higher rank have more health and do more damage.
    float enemyRank = 0;
    static void Describe(RecordBuilder<FEnemyGenerationData>& record);
};

/// The component for an entry in the table of difficulties.
class EnemyGenerationSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(EnemyGenerationSourceBranch, SkillSourceBranch)
public:
    FEnemyGenerationData generation;
};

} // namespace Zorvan::Game
