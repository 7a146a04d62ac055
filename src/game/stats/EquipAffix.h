#pragma once

#include "game/stats/AttributeSource.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

class HeroItemDescriptorLeaf;
class VesselBattleLeaf;

/// Base class for the affixes of equipment.
class CommonAffixLeaf : public AffixLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonAffixLeaf, AffixLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// The settings of an affix with which a piece of equipment adds a fixed value to a battle attribute of its hero.
class EquipAffixSourceBranch : public CultivateAttributeSourceBranch {
    ZORVAN_CLASS(EquipAffixSourceBranch, CultivateAttributeSourceBranch)
public:
    FCommonAttributeDefine _attribute;
    /// Only used if _attribute names no attribute. It then provides the values for the description, but has no effect
    /// in fights.
    Ptr<CommonAttributeSourceBranch> affix;
    /// The description of the affix. If it has no detail text, the description of the attribute is used.
    FHeroItemDescribeDefine _description;
};

/// Adds the value of a piece of equipment to the battle attributes of the hero who wears it. The value is removed when
/// this affix is detached or the run is over.
class EquipAffixLeaf : public CommonAffixLeaf {
    ZORVAN_CLASS(EquipAffixLeaf, CommonAffixLeaf)
public:
    Ptr<EquipAffixSourceBranch> equipAffixSourceBranch;

    EquipAffixLeaf();
    void Construct() override;
    void Attach(FProbe* probe) override;
    void Detach(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    void ConstructAffix();
    void ConstructDescriptor();

    HeroItemDescriptorLeaf* GetDescriptor() const { return itemDescriptorLeaf; }

private:
    FloatAttributeLeaf* attributeLeaf = nullptr;
    AffixLeaf* affixLeaf = nullptr;
    HeroItemDescriptorLeaf* itemDescriptorLeaf;

    /// Returns the battle attributes of the hero that the probe names. Returns null if the probe names no hero, or if
    /// this affix has no value to add.
    VesselBattleLeaf* FindVessel(FProbe* probe) const;
};

} // namespace Zorvan::Game
