#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/Magic.h"

namespace Zorvan::Game::Earlier {

/// One step of a MagicCostAffix: if a cast costs at least costValue, the stat changes by propertyValue.
struct CostCondition {
    float costValue = 0;
    float propertyValue = 0;

    static void Describe(RecordBuilder<CostCondition>& record);
};

/// Changes a stat of the parent skill. The change depends on how much the skill's last cast has cost, for example in
/// mana.
class MagicCostAffix : public FunctionAffix {
    ZORVAN_CLASS(MagicCostAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void AffectCost(CostArg arg);

private:
    std::vector<ChargeTarget> _costTypes;
    AuthoredProperty<float> _property;
    /// The steps, in ascending order of costValue. If a cast costs enough for several steps, only the last of these
    /// steps applies.
    std::vector<CostCondition> _costValues;
    CostValueType _valueType = CostValueType::value;
};

} // namespace Zorvan::Game::Earlier
