/*
 * Adds a share of the hero's attack and a fixed amount to the additional damage of a formula.
 * CreateAffix copies the authored data into a leaf, and AttachFormula remembers the vessel's
 * attack and joins the formula as an operand, whose worth GetValue then calculates on request.
 * Attributes that arrive through AddPortElement change the shares, while the fixed amounts stay as
 * authored.
 */
#include "game/stats/AttackPlusAffix.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FAttackPlusAffixData, attack, attackHigh, wandPower, wandPowerHigh);
ZORVAN_DESCRIBE(AttackPlusAffixSourceBranch) {
    ZORVAN_OPTIONAL(plus);
    type.Main("plus");
}

std::string FAttackPlusAffixLibrary::DescribeProperty(const FAttackPlusAffixData& data, const std::string& propertyName,
                                                      const std::string&, FProbe*) {
    const bool isHigh = propertyName == FBattleAttributeSymbol::wandPowerHigh;
    if (!isHigh && propertyName != FBattleAttributeSymbol::wandPower)
        return std::string(IPropertyDescribable::NoProperty);
    return DescriptorLeaf::ToColorText(NumberExtention::ToPercent(isHigh ? data.wandPowerHigh : data.wandPower),
                                       ValueTexts::ColorOf(&PropertyTextColorDefineAsset::GetPhysical));
}

void AttackPlusAffixLeaf::Construct() {
    VesselPropertyAffixLeaf::Construct();
    // From here on GetValue takes the shares from these attributes, so that operands can change
    // them. The data must therefore be in plusData before Construct runs.
    wandPowerAttributeLeaf->SetInitial(plusData.wandPower);
    wandPowerHighAttributeLeaf->SetInitial(plusData.wandPowerHigh);
}

void AttackPlusAffixLeaf::AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) {
    // GetValue works from this attack, so it is stored before the formula can ask. Until then only
    // the fixed amounts count.
    attackAttributePtr = vessel.GetAttackAttribute();
    Join(formula, FBattleAttributeSymbol::attackPlus, probe);
}

float AttackPlusAffixLeaf::GetValue(FProbe* probe) {
    const float low = attackAttributePtr ? attackAttributePtr->GetValueLow(probe) : 0;
    const float high = attackAttributePtr ? attackAttributePtr->GetValueHigh(probe) : 0;
    const float power = wandPowerAttributeLeaf->GetValue(probe),
                powerHigh = wandPowerHighAttributeLeaf->GetValue(probe);
    // The probe tells which end of the range is wanted. A hero's attack of 10 to 20, shares of 0.5
    // and 0.1, and fixed amounts of 3 and 4 give 5 + 2 + 3 = 10 for the lower end and 20 * 0.6 + 4
    // = 16 for the upper end.
    if (Cast<FRandHighContext>(probe)) return high * (power + powerHigh) + plusData.GetAttackHigh();
    return low * power + high * powerHigh + plusData.attack;
}

void AttackPlusAffixLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    auto* attribute = Cast<AttributeLeaf>(element);
    const std::string symbol = attribute ? attribute->GetSymbol() : std::string();
    // Attributes with other symbols are ignored.
    if (symbol == FBattleAttributeSymbol::wandPower) wandPowerAttributeLeaf->AddAttribute(attribute, probe);
    if (symbol == FBattleAttributeSymbol::wandPowerHigh) wandPowerHighAttributeLeaf->AddAttribute(attribute, probe);
}

std::string AttackPlusAffixLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                  FProbe* probe) {
    // The current shares go into a copy, so the text includes added operands and plusData keeps
    // the authored values. The source branch, which has no operands, describes the authored shares
    // directly.
    FAttackPlusAffixData current = plusData;
    current.wandPower = wandPowerAttributeLeaf->GetValue(probe);
    current.wandPowerHigh = wandPowerHighAttributeLeaf->GetValue(probe);
    return FAttackPlusAffixLibrary::DescribeProperty(current, propertyName, className, probe);
}

AffixLeaf* AttackPlusAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AttackPlusAffixLeaf>(asking);
    leaf->plusData = plus;
    leaf->Construct();
    return leaf;
}

std::string AttackPlusAffixSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                          FProbe* probe) {
    return FAttackPlusAffixLibrary::DescribeProperty(plus, propertyName, className, probe);
}

} // namespace Zorvan::Game
