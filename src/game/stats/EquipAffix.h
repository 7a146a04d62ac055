#pragma once

#include "game/stats/AttributeSource.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

class HeroItemDescriptorLeaf;
class VesselBattleLeaf;

/// The base of the affixes of equipment, which can describe their numbers.
class CommonAffixLeaf : public AffixLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonAffixLeaf, AffixLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Describes what a piece of equipment gives its hero: a fixed value for a battle attribute or, if none is named, what
/// another source creates.
class EquipAffixSourceBranch : public CultivateAttributeSourceBranch {
    ZORVAN_CLASS(EquipAffixSourceBranch, CultivateAttributeSourceBranch)
public:
    FCommonAttributeDefine _attribute;
    /// Describes its attribute where _attribute names none. What it creates changes nothing in a fight.
    Ptr<CommonAttributeSourceBranch> affix;
    /// The words for it. Without a detail text, the player reads the description of the attribute.
    FHeroItemDescribeDefine _description;
};

/// Adds the value of a piece of equipment to the battle attributes of its hero, until it is detached or the run is
/// over.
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

    /// Returns the attributes to which the value belongs. Returns null if there is no value, or if the probe names no
    /// hero.
    VesselBattleLeaf* FindVessel(FProbe* probe) const;
};

} // namespace Zorvan::Game
