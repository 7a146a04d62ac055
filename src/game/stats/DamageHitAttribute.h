#pragma once

#include "game/damage/DamageTag.h"
#include "game/stats/Modifier.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class VesselBattleLeaf;

/// Raises one of the hero's attributes for hits of some kinds, while a buff lasts. All affixes with the same data share
/// one more leaf of this class, their aggregate. It adds them up, and is the only operand that the hero's attribute
/// gets.
class DamageHitAttributeLeaf : public AccumulateExpressLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(DamageHitAttributeLeaf, AccumulateExpressLeaf)
public:
    const FDamageHitData* damageHitData = nullptr;
    const FBattleModifierDefine* modifierData = nullptr;

    void Construct() override;
    /// Adds the affix to the hero's attribute. The barrel calls this whenever it gives the buff, and each call counts
    /// once more.
    void Attach(FProbe* probe) override;
    /// Takes one such addition away. The buff calls this when it ends.
    void Detach(FProbe* probe) override;
    /// Returns 0 if the probe is no damage record.
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    float CalculateValue(FProbe* probe) { return powerAttributeLeaf->GetValue(probe); }

private:
    AccumulateExpressLeaf* powerAttributeLeaf = New<AccumulateExpressLeaf>();

    /// Returns the leaf that adds up all affixes with the same data, or null.
    DamageHitAttributeLeaf* FindAggregate(VesselBattleLeaf& vessel) const;
};

/// Creates an affix for hits of some kinds.
class DamageHitAttributeSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(DamageHitAttributeSourceBranch, AffixSourceBranch)
public:
    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FDamageHitData damageHit;
    FBattleModifierDefine modifier;
};

} // namespace Zorvan::Game
