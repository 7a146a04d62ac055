/*
 * Registers the fields of a difficulty entry, including the two position indexes that it inherits
 * from FStageOrderData.
 */
#include "game/dungeon/stages/EnemyGeneration.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEnemyGenerationData, stageLevel, arenaLevel, spawnCountScale, combatDurationScale, enemyRank);
ZORVAN_DESCRIBE(EnemyGenerationSourceBranch) {
    ZORVAN_OPTIONAL(generation);
    type.Main("generation");
}

} // namespace Zorvan::Game
