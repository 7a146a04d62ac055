/*
 * Creates affixes whose strength follows a battle attribute of the hero, and adds them to a
 * formula. A source component's CreateAffix makes the affix and gives it a scale. AttachFormula
 * then finds the hero, and the override in the concrete affix names the battle attribute to read
 * and the formula attribute to raise. Follow makes both links.
 */
#include "game/stats/VesselPropertyAffix.h"

#include "engine/core/Describe.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(VesselPropertyAffixSourceBranch);
ZORVAN_RECORD(FAmmoFrequencyAttackSpeedAffixData, attackSpeedScale);
ZORVAN_DESCRIBE(AmmoFrequencyAttackSpeedAffixSourceBranch) {
    ZORVAN_OPTIONAL(affix);
    type.Main("affix");
}
ZORVAN_RECORD(FChanceProficientAffixData, proficientScale);
ZORVAN_DESCRIBE(ChanceProficientAffixSourceBranch) {
    ZORVAN_OPTIONAL(affix);
    type.Main("affix");
}

void VesselPropertyAffixLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) {
    // While the affix's object has no role, Of returns the attributes of the current hero, so an
    // affix attached that early follows the current hero.
    if (VesselBattleLeaf* vessel = VesselBattleLeaf::Of(*this)) AttachFormula(*vessel, formula, probe);
}

void VesselPropertyAffixLeaf::Join(CommonFormulaLeaf* formula, const std::string& symbol, FProbe* probe) {
    if (AttributeLeaf* attribute = formula ? formula->GetAttribute(symbol, probe) : nullptr)
        attribute->AddAttribute(this, probe);
}

void ScaledPropertyAffixLeaf::Follow(AttributeLeaf* property, CommonFormulaLeaf* formula, const std::string& symbol,
                                     FProbe* probe) {
    // This link is made even if `formula` is null or lacks the symbol. The affix then has a value
    // that can be read, but raises nothing.
    propertyAttributeLeaf->AddAttribute(property, probe);
    Join(formula, symbol, probe);
}

std::string ScaledPropertyAffixLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                      FProbe* probe) {
    // The text comes from the component that created the affix, which is why CreateScaled records
    // it in sourceBranch.
    return DescribeOne(sourceBranch.Get(), propertyName, className, probe);
}

void AmmoFrequencyAttackSpeedAffixLeaf::AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula,
                                                      FProbe* probe) {
    // With the default scale of 0.005, an attack speed of 40 gives the affix a value of 0.2.
    Follow(vessel.GetAttackSpeedAttribute(), formula, FBattleAttributeSymbol::ammoFrequency, probe);
}

AffixLeaf* AmmoFrequencyAttackSpeedAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    // The scale is copied into the affix, so a later change to the component's data does not reach
    // affixes that already exist.
    return CreateScaled<AmmoFrequencyAttackSpeedAffixLeaf>(asking, affix.attackSpeedScale);
}

std::string AmmoFrequencyAttackSpeedAffixSourceBranch::DescribeProperty(const std::string& propertyName,
                                                                        const std::string&, FProbe*) {
    // Answers to the symbol of the scale, not to the ammoFrequency that the affix raises. The text
    // shows the configured scale, whatever the hero's attack speed is.
    return propertyName == FBattleAttributeSymbol::ammoFrequencyScale ? ValueTexts::Share(affix.attackSpeedScale)
                                                                      : std::string(NoProperty);
}

void ChanceProficientAffixLeaf::AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) {
    // With the default scale of 0.01, a proficiency of 25 gives the affix a value of 0.25.
    Follow(vessel.GetProficientAttribute(), formula, FBattleAttributeSymbol::chanceRate, probe);
}

AffixLeaf* ChanceProficientAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    return CreateScaled<ChanceProficientAffixLeaf>(asking, affix.proficientScale);
}

std::string ChanceProficientAffixSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                                FProbe*) {
    return propertyName == FBattleAttributeSymbol::chanceRateScale ? ValueTexts::Share(affix.proficientScale)
                                                                   : std::string(NoProperty);
}

} // namespace Zorvan::Game
