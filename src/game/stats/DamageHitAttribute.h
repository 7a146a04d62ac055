#pragma once

#include "game/damage/DamageTag.h"
#include "game/stats/Modifier.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class VesselBattleLeaf;

/// An affix that raises one of the hero's attributes while a buff lasts, but only for hits of certain kinds. All
/// affixes with the same data share an aggregate: one more leaf of this class, which adds them up. Only the aggregate
/// is added to the attribute.
class DamageHitAttributeLeaf : public AccumulateExpressLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(DamageHitAttributeLeaf, AccumulateExpressLeaf)
public:
    const FDamageHitData* damageHitData = nullptr;
    const FBattleModifierDefine* modifierData = nullptr;

    void Construct() override;
    /// Called each time a buff with this affix is emitted. Each call makes the affix count once more for the attribute
    /// that it raises.
    void Attach(FProbe* probe) override;
    /// Called when the affix's buff ends. Undoes one call of Attach.
    void Detach(FProbe* probe) override;
    /// Returns the value for the hit that the probe describes. Returns 0 if the probe is not a damage record.
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    float CalculateValue(FProbe* probe) { return powerAttributeLeaf->GetValue(probe); }

private:
    AccumulateExpressLeaf* powerAttributeLeaf = New<AccumulateExpressLeaf>();

    /// Returns the leaf that adds up all affixes with the same data as this one. Returns null if there is none yet.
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
