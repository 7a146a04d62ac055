#pragma once

#include "game/damage/DamageTag.h"
#include "game/stats/Modifier.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class VesselBattleLeaf;

/// An affix that raises one of the hero's attributes while a buff lasts, but only for hits of certain kinds. Another
/// leaf of this class, the aggregate, adds up all affixes with the same data. Only the aggregate is added to the
/// attribute.
class DamageHitAttributeLeaf : public AccumulateExpressLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(DamageHitAttributeLeaf, AccumulateExpressLeaf)
public:
    const FDamageHitData* damageHitData = nullptr;
    const FBattleModifierDefine* modifierData = nullptr;

    void Construct() override;
    /// Adds the affix to the hero's attribute. The barrel calls this each time it emits the buff. After several calls,
    /// the affix counts several times.
    void Attach(FProbe* probe) override;
    /// Undoes one call of Attach. The buff calls this when it ends.
    void Detach(FProbe* probe) override;
    /// Returns the value for the hit that the probe describes. Returns 0 if the probe is not a damage record.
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

/// Creates affixes that raise an attribute for hits of certain kinds.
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
