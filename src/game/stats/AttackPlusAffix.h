#pragma once

#include "game/stats/VesselPropertyAffix.h"

namespace Zorvan::Game {

class FinalAttackAttributeLeaf;

/// Damage on top of a hit: a fixed range, and shares of the hero's final attack.
struct FAttackPlusAffixData {
    float attack = 0, attackHigh = 0, wandPower = 0, wandPowerHigh = 0;

    float GetAttackHigh() const { return std::max(attack, attackHigh); }
    static void Describe(RecordBuilder<FAttackPlusAffixData>& record);
};

/// Describes "wandPower" and "wandPowerHigh" of such a record.
class FAttackPlusAffixLibrary {
public:
    static std::string DescribeProperty(const FAttackPlusAffixData& data, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
};

/// An operand of both ends of a range, which the hero's damage increase does not scale.
class AttackPlusAffixLeaf : public VesselPropertyAffixLeaf, public IAttachmentPort, public IPropertyDescribable {
    ZORVAN_CLASS(AttackPlusAffixLeaf, VesselPropertyAffixLeaf)
public:
    using VesselPropertyAffixLeaf::AttachFormula;
    void Construct() override;
    void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) override;
    /// The upper end for an FRandHighContext, else the lower.
    float GetValue(FProbe* probe = nullptr) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    FAttackPlusAffixData plusData;

private:
    Ptr<FinalAttackAttributeLeaf> attackAttributePtr;
    AccumulateExpressLeaf* wandPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* wandPowerHighAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Makes affixes that add damage to every hit of a formula.
class AttackPlusAffixSourceBranch : public VesselPropertyAffixSourceBranch {
    ZORVAN_CLASS(AttackPlusAffixSourceBranch, VesselPropertyAffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FAttackPlusAffixData plus;
};

} // namespace Zorvan::Game
