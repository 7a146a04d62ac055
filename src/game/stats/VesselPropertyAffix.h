#pragma once

#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class VesselBattleLeaf;
class VesselPropertyAffixSourceBranch;

/// Base class for affixes whose value depends on one of the hero's battle attributes.
class VesselPropertyAffixLeaf : public RandAttributeLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(VesselPropertyAffixLeaf, RandAttributeLeaf)
public:
    /// Calls the other AttachFormula with the battle attributes of the hero to whom the affix belongs. Does nothing if
    /// it belongs to no hero.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    /// Makes the value of the affix depend on the battle attributes in `vessel`. Also adds the affix to `formula`,
    /// unless that is null.
    virtual void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) {}

protected:
    /// Adds the affix to the attribute of `formula` that has the given symbol. Does nothing if there is no such
    /// attribute.
    void Join(CommonFormulaLeaf* formula, const std::string& symbol, FProbe* probe);
};

/// An affix whose value is one of the hero's battle attributes, times a scale.
class ScaledPropertyAffixLeaf : public VesselPropertyAffixLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(ScaledPropertyAffixLeaf, VesselPropertyAffixLeaf)
public:
    /// How much each point of the battle attribute adds to the value of the affix.
    float scale = 0;
    Ptr<VesselPropertyAffixSourceBranch> sourceBranch;

    float GetValue(FProbe* probe = nullptr) override { return scale * propertyAttributeLeaf->GetValue(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    /// Makes the value of this affix depend on `property`. Also adds the affix to the attribute of `formula` that has
    /// the given symbol.
    void Follow(AttributeLeaf* property, CommonFormulaLeaf* formula, const std::string& symbol, FProbe* probe);

private:
    AccumulateExpressLeaf* propertyAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Base class for components that create affixes whose value depends on a battle attribute.
class VesselPropertyAffixSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(VesselPropertyAffixSourceBranch, BattleAttributeSourceBranch)

protected:
    /// Creates an affix whose value is a battle attribute times the given scale.
    template<class L> L* CreateScaled(SkillLeaf* asking, float scale) {
        L* affix = NewFor<L>(asking);
        affix->scale = scale;
        affix->sourceBranch = this;
        affix->Construct();
        return affix;
    }
};

/// How much one point of attack speed raises the ticks per second of an ammo.
struct FAmmoFrequencyAttackSpeedAffixData {
    float attackSpeedScale = 0.005f;

    static void Describe(RecordBuilder<FAmmoFrequencyAttackSpeedAffixData>& record);
};

/// Makes an ammo tick faster. The effect grows with the hero's attack speed.
class AmmoFrequencyAttackSpeedAffixLeaf : public ScaledPropertyAffixLeaf {
    ZORVAN_CLASS(AmmoFrequencyAttackSpeedAffixLeaf, ScaledPropertyAffixLeaf)
public:
    using ScaledPropertyAffixLeaf::AttachFormula;
    void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) override;
};

/// Creates affixes that make an ammo tick faster. The effect grows with the hero's attack speed.
class AmmoFrequencyAttackSpeedAffixSourceBranch : public VesselPropertyAffixSourceBranch {
    ZORVAN_CLASS(AmmoFrequencyAttackSpeedAffixSourceBranch, VesselPropertyAffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FAmmoFrequencyAttackSpeedAffixData affix;
};

/// How much one point of proficiency raises a chance.
struct FChanceProficientAffixData {
    float proficientScale = 0.01f;

    static void Describe(RecordBuilder<FChanceProficientAffixData>& record);
};

/// Raises the chance that a ChanceConditionLeaf plays its hook. The effect grows with the hero's proficiency.
class ChanceProficientAffixLeaf : public ScaledPropertyAffixLeaf {
    ZORVAN_CLASS(ChanceProficientAffixLeaf, ScaledPropertyAffixLeaf)
public:
    using ScaledPropertyAffixLeaf::AttachFormula;
    void AttachFormula(VesselBattleLeaf& vessel, CommonFormulaLeaf* formula, FProbe* probe) override;
};

/// Creates affixes that raise the chance of a ChanceConditionLeaf. The effect grows with the hero's proficiency.
class ChanceProficientAffixSourceBranch : public VesselPropertyAffixSourceBranch {
    ZORVAN_CLASS(ChanceProficientAffixSourceBranch, VesselPropertyAffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FChanceProficientAffixData affix;
};

} // namespace Zorvan::Game
