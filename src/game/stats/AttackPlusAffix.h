#pragma once

#include "game/stats/VesselPropertyAffix.h"

namespace Zorvan::Game {

class FinalAttackAttributeLeaf;

/// Damage that is added to each hit. `attack` and `attackHigh` are a fixed range. `wandPower` is a fraction of the
/// hero's attack, and `wandPowerHigh` a fraction of the upper end of the hero's attack.
struct FAttackPlusAffixData {
    float attack = 0, attackHigh = 0, wandPower = 0, wandPowerHigh = 0;

    float GetAttackHigh() const { return std::max(attack, attackHigh); }
    static void Describe(RecordBuilder<FAttackPlusAffixData>& record);
};

/// Provides the values of an FAttackPlusAffixData for description texts.
class FAttackPlusAffixLibrary {
public:
    /// Returns the value of "wandPower" or "wandPowerHigh" as text, and NoProperty for all other properties.
    static std::string DescribeProperty(const FAttackPlusAffixData& data, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
};

/// Adds damage to each hit of an attack. The hero's damage increase does not raise this additional damage.
class AttackPlusAffixLeaf : public VesselPropertyAffixLeaf, public IAttachmentPort, public IPropertyDescribable {
    ZORVAN_CLASS(AttackPlusAffixLeaf, VesselPropertyAffixLeaf)
public:
    FAttackPlusAffixData plusData;

    using VesselPropertyAffixLeaf::AttachFormula;
    void Construct() override;
    void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) override;
    /// Returns the lowest damage that the affix adds, or the highest if `probe` is an FRandHighContext.
    float GetValue(FProbe* probe = nullptr) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    Ptr<FinalAttackAttributeLeaf> attackAttributePtr;
    AccumulateExpressLeaf* wandPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* wandPowerHighAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Creates an affix that adds damage to each hit of an attack.
class AttackPlusAffixSourceBranch : public VesselPropertyAffixSourceBranch {
    ZORVAN_CLASS(AttackPlusAffixSourceBranch, VesselPropertyAffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FAttackPlusAffixData plus;
};

} // namespace Zorvan::Game
