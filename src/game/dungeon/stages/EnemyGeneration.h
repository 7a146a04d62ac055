#pragma once

#include "game/dungeon/stages/StageOrder.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// An entry in the table of difficulties. It is valid from its position in the run until the position of the next
/// entry.
struct FEnemyGenerationData : FStageOrderData {
    /// Factors for the number of living enemies and for the duration of a fight. The score for an excellent fight is
    /// also multiplied by both factors.
    float spawnCountScale = 1, combatDurationScale = 1;
    /// The rank of new enemies. Enemies with a higher rank have more health and do more damage.
    float enemyRank = 0;
    static void Describe(RecordBuilder<FEnemyGenerationData>& record);
};

/// Holds the difficulty of the fights in one section of a run.
class EnemyGenerationSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(EnemyGenerationSourceBranch, SkillSourceBranch)
public:
    FEnemyGenerationData generation;
};

} // namespace Zorvan::Game
