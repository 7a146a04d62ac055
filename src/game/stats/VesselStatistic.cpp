/*
 * Registers the fields of the hero class statistics and growth limits by name, so a new field must
 * be added to these lists as well as to its class.
 */
#include "game/stats/VesselStatistic.h"

#include "engine/core/CheckedField.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FVesselStatisticDefine) {
    ZORVAN_OPTIONAL(_strength, attack, attackHigh, _spirit, _intellect, _mental, _stamina, _defence, _healing, _agility,
                    _criticalRate, _criticalPower, _healthMax, _manaMax);
    // The field is named by a string, so renaming _healthMax means changing this text too.
    SetLimits(type, "_healthMax", 1);
}
ZORVAN_FIELDS(FElementalRootDefine, _metal, _wood, _water, _fire, _earth);
ZORVAN_RECORD(FVesselGrowDefine, _strength, _healthMax, healing);
ZORVAN_FIELDS(VesselGrowDefine, _mainTop, _subTop);

ZORVAN_DESCRIBE(VesselStatisticSourceBranch) {
    ZORVAN_OPTIONAL(_basic, _elementalRoot);
    type.Main("_basic");
}

} // namespace Zorvan::Game
