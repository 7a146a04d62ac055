#pragma once

#include "game/stats/Statistic.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The primary attributes with which a hero class begins.
class FVesselStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FVesselStatisticDefine, PlainObject)
public:
    float _strength = 0, attack = 0, attackHigh = 0;
    float _spirit = 0, _intellect = 0, _mental = 0, _stamina = 0, _defence = 0, _healing = 0, _agility = 0;
    /// _criticalRate and _criticalPower are fractions. A _criticalRate of 0.1 makes 10% of the hits critical. A
    /// _criticalPower of 0.1 adds 10% to the damage of critical hits.
    float _criticalRate = 0, _criticalPower = 0;
    float _healthMax = 0, _manaMax = 0;
};

/// The elemental roots of a hero class: one factor for each element. The hero's power in an element is multiplied by
/// the factor of that element.
class FElementalRootDefine : public PlainObject {
    ZORVAN_CLASS(FElementalRootDefine, PlainObject)
public:
    float _metal = 0, _wood = 0, _water = 0, _fire = 0, _earth = 0;
};

/// The three attributes that grow with the cultivation level.
struct FVesselGrowDefine {
    float _strength = 0, _healthMax = 0, healing = 0;

    static void Describe(RecordBuilder<FVesselGrowDefine>& record);
};

/// How far the attributes of heroes grow. _mainTop holds their values at the highest main level. _subTop holds what the
/// highest sub level adds.
class VesselGrowDefine : public DataAsset {
    ZORVAN_CLASS(VesselGrowDefine, DataAsset)
public:
    FVesselGrowDefine _mainTop, _subTop;
};

/// Holds the attributes of a hero class.
class VesselStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(VesselStatisticSourceBranch, StatisticSourceBranch)
public:
    FVesselStatisticDefine* _basic = New<FVesselStatisticDefine>();
    FElementalRootDefine* _elementalRoot = New<FElementalRootDefine>();
};

} // namespace Zorvan::Game
