#pragma once

#include "game/damage/DamageTag.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

class VesselBattleLeaf;

/// A modifier that a buff lends the hero, and that counts only for hits with one of its tags. All that share one
/// modifier stand in one leaf without tags, their aggregate, which is the operand of the hero's battle attribute.
class DamageHitAttributeLeaf : public AccumulateExpressLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(DamageHitAttributeLeaf, AccumulateExpressLeaf)
public:
    void Construct() override;
    /// By the barrel that lays the buff; each time counts once more.
    void Attach(FProbe* probe) override;
    /// By the buff, once.
    void Detach(FProbe* probe) override;
    /// 0 unless the probe is a damage record.
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    float CalculateValue(FProbe* probe) { return powerAttributeLeaf->GetValue(probe); }
    const FDamageHitData* damageHitData = nullptr;
    const FBattleModifierDefine* modifierData = nullptr;

private:
    AccumulateExpressLeaf* powerAttributeLeaf = New<AccumulateExpressLeaf>();

    DamageHitAttributeLeaf* FindAggregate(VesselBattleLeaf& vessel) const;
};

/// Makes modifiers for hits of some kinds.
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
