/*
 * Registers the stats of heroes and enemies as fields that content can set, with limits on an
 * enemy's health.
 */
#include "game/stats/RoleStatistic.h"

#include "engine/core/CheckedField.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FBattleRoleDefaultStatisticDefine, _manaRecover, wisdomRecoverPeriod);
ZORVAN_FIELDS(FSurviveStatisticDefine, _poiseHealth, _moveSpeed);
ZORVAN_DESCRIBE(FEnemyStatisticDefine) {
    ZORVAN_OPTIONAL(grade, supply, dropStone, bornHealth, _baseHealth);
    // The enemy's health is the sum of both values, so lower limits of 0 and 1 keep it at 1 or
    // more.
    SetLimits(type, "bornHealth", 0);
    SetLimits(type, "_baseHealth", 1);
}

ZORVAN_DESCRIBE(BattleRoleDefaultStatisticSourceAsset) {
    ZORVAN_OPTIONAL(_defaultAttribute);
    type.Main("_defaultAttribute");
}
ZORVAN_FIELDS(BattleRoleStatisticSourceBranch, _survive);
ZORVAN_DESCRIBE(EnemyRoleStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_enemy);
    type.Main("_enemy");
}

} // namespace Zorvan::Game
