/*
 * Connects operands to the power attribute of a hero's attack formula and turns their power into
 * text. Operands pass in their current power and branches only the configured one, but both get
 * the same text format.
 */
#include "game/stats/AttackPower.h"

#include "game/stats/AttackFormula.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"

namespace Zorvan::Game {

std::string AttackPowerSymbolOf(const BattleAttributeSourceAsset* attribute) {
    return attribute ? attribute->_symbol : FBattleAttributeSymbol::attackPower;
}

std::string DescribeAttackPower(float power, const std::string& propertyName) {
    if (propertyName == FBattleAttributeSymbol::attack) return ValueTexts::Whole(power);
    if (propertyName == FBattleAttributeSymbol::attackPower) return ValueTexts::Share(power);
    return std::string(IPropertyDescribable::NoProperty);
}

void AttackPowerLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) {
    const auto* attack = Cast<HeroAttackFormulaLeaf>(formula);
    // `power` stays null for any other formula and for a hero formula without a power attribute,
    // and the operand is then not added.
    if (AttributeLeaf* power = attack ? attack->GetPowerAttribute() : nullptr) power->AddAttribute(this, probe);
}

std::string AttackPowerLeaf::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    return DescribeAttackPower(GetPower(), propertyName);
}

} // namespace Zorvan::Game
