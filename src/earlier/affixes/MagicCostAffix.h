#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/Magic.h"

namespace Zorvan::Game::Earlier {

/// From this cost on, a MagicCostAffix's entry has this value.
struct CostCondition {
    float costValue = 0;
    float propertyValue = 0;

    static void Describe(RecordBuilder<CostCondition>& record);
};

/// Makes a stat of its parent depend on what the last cast has cost.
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
    std::vector<CostCondition> _costValues; ///< The last one that is reached counts.
    CostValueType _valueType = CostValueType::value;
};

} // namespace Zorvan::Game::Earlier
