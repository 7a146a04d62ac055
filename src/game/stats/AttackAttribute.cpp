/*
 * Computes attacks as ranges whose two ends keep separate operands. A single added operand goes
 * into both ends and can tell from its probe which one is being calculated: the lower end passes
 * on the caller's probe, while the upper end wraps it in highContext. The final attack sums the
 * matching ends of role and weapon.
 */
#include "game/stats/AttackAttribute.h"

namespace Zorvan::Game {

void AttackAttributeLeaf::AddAttribute(AttributeLeaf* attribute, FProbe* probe) {
    AddAttribute(attribute, attribute, probe);
}

void AttackAttributeLeaf::AddAttribute(AttributeLeaf* attribute, AttributeLeaf* attributeHigh, FProbe* probe) {
    valueLeaf->AddAttribute(attribute, probe);
    valueHighLeaf->AddAttribute(attributeHigh, probe);
}

void AttackAttributeLeaf::RemoveAttribute(AttributeLeaf* attribute, FProbe* probe) {
    valueLeaf->RemoveAttribute(attribute, probe);
    valueHighLeaf->RemoveAttribute(attribute, probe);
}

void AttackAttributeLeaf::Clear(FProbe* probe) {
    for (AttributeLeaf* part : {valueLeaf, valueHighLeaf, scaleLeaf, scaleHighLeaf}) part->Clear(probe);
    RandAttributeLeaf::Clear(probe);
}

float AttackAttributeLeaf::GetValueLow(FProbe* probe) {
    return valueLeaf->GetValue(probe) * (1 + scaleLeaf->GetValue(probe));
}

float AttackAttributeLeaf::GetValueHigh(FProbe* probe) {
    highContext->SetParent(probe);
    const float base = valueHighLeaf->GetValue(highContext);
    // A high value of 15 with scale 0.2 and scaleHigh 0.1 gives 15 * 1.3 = 19.5. The lower end
    // does not use scaleHigh.
    const float scale = 1 + scaleLeaf->GetValue(highContext) + scaleHighLeaf->GetValue(highContext);
    highContext->SetParent(nullptr); // otherwise the context would keep the probes of the hit alive
    return base * scale;
}

// The comparison happens only in this call, so SetInitial must come first: after an initial value
// of 10, a high value of 8 becomes 10.
void AttackAttributeLeaf::SetInitialHigh(float value) { valueHighLeaf->SetInitial(std::max(value, GetInitial())); }

float FinalAttackAttributeLeaf::GetValueLow(FProbe* probe) {
    // A part that is null counts as 0.
    return (roleAttackLeaf ? roleAttackLeaf->GetValueLow(probe) : 0) +
           (weaponAttackLeaf ? weaponAttackLeaf->GetValueLow(probe) : 0);
}

float FinalAttackAttributeLeaf::GetValueHigh(FProbe* probe) {
    return (roleAttackLeaf ? roleAttackLeaf->GetValueHigh(probe) : 0) +
           (weaponAttackLeaf ? weaponAttackLeaf->GetValueHigh(probe) : 0);
}

} // namespace Zorvan::Game
