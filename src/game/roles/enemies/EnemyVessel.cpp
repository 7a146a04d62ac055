/*
 * Registers the growth settings as readable fields and fetches their asset from the registry. Born
 * is prepared for null.
 */
#include "game/roles/enemies/EnemyVessel.h"

#include "engine/core/Describe.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEnemyVesselGrowData, healthScale, attackScale);
ZORVAN_FIELDS(EnemyVesselDefine, rankGrow, dungeonGrow);

EnemyVesselDefine* EnemyVesselDefine::Get() { return FAssetRegistryData::Get().battle.enemyGenerationDefine; }

} // namespace Zorvan::Game
