/*
 * Registers the fields of the enemy and hero wand statistics, which the two source components
 * expose through _wand.
 */
#include "game/stats/WandStatistic.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEnemyWandStatisticHighDefine, attack, _cooldown);
// Here `attack` and `_cooldown` are the lower limits; `high` nests the record above with the upper
// ones.
ZORVAN_FIELDS(FEnemyWandStatisticDefine, attack, _cooldown, high);
ZORVAN_FIELDS(FHeroWandStatisticDefine, _attackSpeed, _attackSpeedScale, _cooldown, _cooldownScale, _manaCost,
              _poseMoveScale, _controlAim);

ZORVAN_DESCRIBE(EnemyWandStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_wand);
    type.Main("_wand");
}
ZORVAN_DESCRIBE(HeroWandStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_wand);
    type.Main("_wand");
}

} // namespace Zorvan::Game
