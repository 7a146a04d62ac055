#pragma once

#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class AmmoFrequencyAttackSpeedAffixSourceBranch;
class ChanceProficientAffixSourceBranch;
class VesselBattleLeaf;

/// An operand whose value follows one of the hero's battle attributes.
class VesselPropertyAffixLeaf : public RandAttributeLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(VesselPropertyAffixLeaf, RandAttributeLeaf)
public:
    /// Finds the hero whom it serves and goes on with the other form; without a hero it stays unattached.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    /// The formula may be none.
    virtual void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) {}

protected:
    /// Becomes an operand of a formula's attribute, when it has one of that symbol.
    void Join(CommonFormulaLeaf* formula, const std::string& symbol, FProbe* probe);
};

/// The base of the sources of such affixes.
class VesselPropertyAffixSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(VesselPropertyAffixSourceBranch, BattleAttributeSourceBranch)
};

/// What one point of attack speed adds to an ammo's ticks a second.
struct FAmmoFrequencyAttackSpeedAffixData {
    float attackSpeedScale = 0.005f;
    Ptr<AmmoFrequencyAttackSpeedAffixSourceBranch> sourceBranch;

    AmmoFrequencyAttackSpeedAffixSourceBranch* GetSource() const { return sourceBranch; }
    static void Describe(RecordBuilder<FAmmoFrequencyAttackSpeedAffixData>& record);
};

/// Turns the hero's attack speed into an ammo's ticks a second.
class AmmoFrequencyAttackSpeedAffixLeaf : public VesselPropertyAffixLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(AmmoFrequencyAttackSpeedAffixLeaf, VesselPropertyAffixLeaf)
public:
    using VesselPropertyAffixLeaf::AttachFormula;
    void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    const FAmmoFrequencyAttackSpeedAffixData* affixData = nullptr;

private:
    AccumulateExpressLeaf* attackSpeedIncreaseAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Makes affixes that follow attack speed.
class AmmoFrequencyAttackSpeedAffixSourceBranch : public VesselPropertyAffixSourceBranch {
    ZORVAN_CLASS(AmmoFrequencyAttackSpeedAffixSourceBranch, VesselPropertyAffixSourceBranch)
public:
    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FAmmoFrequencyAttackSpeedAffixData affix;
};

/// What one point of proficiency adds to a condition's chance.
struct FChanceProficientAffixData {
    float proficientScale = 0.01f;
    Ptr<ChanceProficientAffixSourceBranch> sourceBranch;

    ChanceProficientAffixSourceBranch* GetSource() const { return sourceBranch; }
    static void Describe(RecordBuilder<FChanceProficientAffixData>& record);
};

/// Turns the hero's proficiency into a condition's chance.
class ChanceProficientAffixLeaf : public VesselPropertyAffixLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(ChanceProficientAffixLeaf, VesselPropertyAffixLeaf)
public:
    using VesselPropertyAffixLeaf::AttachFormula;
    void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    const FChanceProficientAffixData* affixData = nullptr;

private:
    AccumulateExpressLeaf* proficientIncreaseAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Makes affixes that follow proficiency.
class ChanceProficientAffixSourceBranch : public VesselPropertyAffixSourceBranch {
    ZORVAN_CLASS(ChanceProficientAffixSourceBranch, VesselPropertyAffixSourceBranch)
public:
    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FChanceProficientAffixData affix;
};

} // namespace Zorvan::Game
