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
    if (VesselBattleLeaf* vessel = VesselBattleLeaf::Of(*this)) AttachFormula(*vessel, formula, probe);
}

void VesselPropertyAffixLeaf::Join(CommonFormulaLeaf* formula, const std::string& symbol, FProbe* probe) {
    if (AttributeLeaf* attribute = formula ? formula->GetAttribute(symbol, probe) : nullptr)
        attribute->AddAttribute(this, probe);
}

void AmmoFrequencyAttackSpeedAffixLeaf::AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula,
                                                      FProbe* probe) {
    attackSpeedIncreaseAttributeLeaf->AddAttribute(vessel.GetAttackSpeedAttribute(), probe);
    Join(formula, FBattleAttributeSymbol::ammoFrequency, probe);
}

float AmmoFrequencyAttackSpeedAffixLeaf::GetValue(FProbe*) {
    return affixData->attackSpeedScale * attackSpeedIncreaseAttributeLeaf->GetValue();
}

std::string AmmoFrequencyAttackSpeedAffixLeaf::DescribeProperty(const std::string& propertyName,
                                                                const std::string& className, FProbe* probe) {
    return DescribeOne(affixData->GetSource(), propertyName, className, probe);
}

void AmmoFrequencyAttackSpeedAffixSourceBranch::DataLoaded() {
    VesselPropertyAffixSourceBranch::DataLoaded();
    affix.sourceBranch = this;
}

AffixLeaf* AmmoFrequencyAttackSpeedAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AmmoFrequencyAttackSpeedAffixLeaf>(asking);
    leaf->affixData = &affix;
    leaf->Construct();
    return leaf;
}

std::string AmmoFrequencyAttackSpeedAffixSourceBranch::DescribeProperty(const std::string& propertyName,
                                                                        const std::string&, FProbe*) {
    return propertyName == FBattleAttributeSymbol::ammoFrequencyScale ? ValueTexts::Share(affix.attackSpeedScale)
                                                                      : std::string(NoProperty);
}

void ChanceProficientAffixLeaf::AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) {
    proficientIncreaseAttributeLeaf->AddAttribute(vessel.GetProficientAttribute(), probe);
    Join(formula, FBattleAttributeSymbol::chanceRate, probe);
}

float ChanceProficientAffixLeaf::GetValue(FProbe*) {
    return affixData->proficientScale * proficientIncreaseAttributeLeaf->GetValue();
}

std::string ChanceProficientAffixLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                        FProbe* probe) {
    return DescribeOne(affixData->GetSource(), propertyName, className, probe);
}

void ChanceProficientAffixSourceBranch::DataLoaded() {
    VesselPropertyAffixSourceBranch::DataLoaded();
    affix.sourceBranch = this;
}

AffixLeaf* ChanceProficientAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<ChanceProficientAffixLeaf>(asking);
    leaf->affixData = &affix;
    leaf->Construct();
    return leaf;
}

std::string ChanceProficientAffixSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                                FProbe*) {
    return propertyName == FBattleAttributeSymbol::chanceRateScale ? ValueTexts::Share(affix.proficientScale)
                                                                   : std::string(NoProperty);
}

} // namespace Zorvan::Game
