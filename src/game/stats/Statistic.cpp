#include "game/stats/Statistic.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FBattleRoleDefaultStatisticDefine, _manaRecover, wisdomRecoverPeriod);
ZORVAN_FIELDS(FSurviveStatisticDefine, _poiseHealth, _moveSpeed);
ZORVAN_FIELDS(FEnemyStatisticDefine, grade, supply, dropStone, bornHealth, _baseHealth);
ZORVAN_RECORD(FEnemyWandStatisticHighDefine, attack, _cooldown);
ZORVAN_FIELDS(FEnemyWandStatisticDefine, attack, _cooldown, high);
ZORVAN_FIELDS(FHeroWandStatisticDefine, _attackSpeed, _attackSpeedScale, _cooldown, _cooldownScale, _manaCost,
              _poseMoveScale, _controlAim);
ZORVAN_FIELDS(FVesselStatisticDefine, _strength, attack, attackHigh, _spirit, _intellect, _mental, _stamina, _defence,
              _healing, _agility, _criticalRate, _criticalPower, _healthMax, _manaMax);
ZORVAN_FIELDS(FElementalRootDefine, _metal, _wood, _water, _fire, _earth);
ZORVAN_RECORD(FVesselGrowDefine, _strength, _healthMax, healing);
ZORVAN_FIELDS(VesselGrowDefine, _mainTop, _subTop);

ZORVAN_REGISTER(StatisticSourceBranch);
ZORVAN_DESCRIBE(BattleRoleDefaultStatisticSourceAsset) {
    ZORVAN_OPTIONAL(_defaultAttribute);
    type.Main("_defaultAttribute");
}
ZORVAN_FIELDS(BattleRoleStatisticSourceBranch, _survive);
ZORVAN_DESCRIBE(EnemyRoleStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_enemy);
    type.Main("_enemy");
}
ZORVAN_DESCRIBE(EnemyWandStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_wand);
    type.Main("_wand");
}
ZORVAN_DESCRIBE(HeroWandStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_wand);
    type.Main("_wand");
}
ZORVAN_DESCRIBE(VesselStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_basic, _elementalRoot);
    type.Main("_basic");
}

} // namespace Zorvan::Game
