/*
 * Splits an attack range into two separate entries of a formula and takes both out again on
 * removal, while other attributes pass to the base class unchanged.
 */
#include "game/stats/CommonFormula.h"

#include "game/stats/AttackAttribute.h"
#include "game/stats/BattleAttributeSymbol.h"

namespace Zorvan::Game {

void CommonFormulaLeaf::AddAttribute(AttributeLeaf* attribute, FProbe* probe) {
    auto* range = Cast<AttackAttributeLeaf>(attribute);
    if (!range) return FormulaLeaf::AddAttribute(attribute, probe);
    InsertAttribute(FBattleAttributeSymbol::attack, range->GetValueAttribute(), nullptr);
    InsertAttribute(FBattleAttributeSymbol::attackHigh, range->GetValueHighAttribute(), nullptr);
}

void CommonFormulaLeaf::RemoveAttribute(AttributeLeaf* attribute, FProbe* probe) {
    auto* range = Cast<AttackAttributeLeaf>(attribute);
    if (!range) return FormulaLeaf::RemoveAttribute(attribute, probe);
    // Must mirror AddAttribute, with the same two leaves under the same two symbols. Otherwise one
    // end of the range would stay in the formula.
    EraseAttribute(FBattleAttributeSymbol::attack, range->GetValueAttribute(), nullptr);
    EraseAttribute(FBattleAttributeSymbol::attackHigh, range->GetValueHighAttribute(), nullptr);
}

void CommonFormulaLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    // Elements that are not attributes are ignored. AddAttribute is virtual, so a derived
    // formula's override also receives what arrives through the port.
    if (auto* attribute = Cast<AttributeLeaf>(element)) AddAttribute(attribute, probe);
}

std::string CommonFormulaLeaf::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

} // namespace Zorvan::Game
