/*
 * Sets the value of a skill property from the cost that the skill's Magic reports: Attach
 * registers AffectCost for onCost and adds the property, and Detach undoes both.
 */
#include "earlier/affixes/MagicCostAffix.h"

#include <algorithm>

#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(CostCondition, costValue, propertyValue);
ZORVAN_FIELDS(MagicCostAffix, _costTypes, _property, _costValues, _valueType);

void MagicCostAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    Magic* magic = parent ? parent->GetMagic() : nullptr;
    if (!magic) return;
    magic->onCost.AddListener(this, &MagicCostAffix::AffectCost);
    parent->AddProperty(_property.Get());
}

void MagicCostAffix::Detach(Skill* oldParent) {
    Magic* magic = oldParent ? oldParent->GetMagic() : nullptr;
    if (!magic) return;
    magic->onCost.RemoveListener(this, &MagicCostAffix::AffectCost);
    oldParent->RemoveProperty(_property.Get());
}

void MagicCostAffix::AffectCost(CostArg arg) {
    if (std::ranges::count(_costTypes, arg.type) == 0) return;
    const float amount =
        _valueType == CostValueType::percent ? arg.value.GetPercent() : static_cast<float>(arg.value.value);
    float& value = _property.Get().value;
    value = 0;
    // Later steps overwrite earlier ones, so their order matters. With the steps (30, 2) and (60,
    // 4), a cost of 59.995 is above 59.99 and gives 4, and a cost of 20 leaves 0.
    for (const CostCondition& condition : _costValues)
        if (amount > condition.costValue - 0.01f) value = condition.propertyValue;
}

} // namespace Zorvan::Game::Earlier
