#pragma once

#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

class HeroItemDescriptorLeaf;
class SuiteAffixLeaf;
class SuiteSourceBranch;
class VesselBattleLeaf;
struct FSuiteData;

/// An affix that can be asked for its numbers.
class CommonAffixLeaf : public AffixLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonAffixLeaf, AffixLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// A gift of a piece of equipment: a fixed value for a battle attribute, or else what another source makes.
class EquipAffixSourceBranch : public CultivateAttributeSourceBranch {
    ZORVAN_CLASS(EquipAffixSourceBranch, CultivateAttributeSourceBranch)
public:
    FCommonAttributeDefine _attribute;
    Ptr<CommonAttributeSourceBranch> affix;
    /// Without a detail text, the attribute's own description is shown.
    FHeroItemDescribeDefine _description;

    FHeroItemDescribeDefine* GetDescription() { return &_description; }
};

/// The gift for wearing enough pieces of one suite.
class SuiteAffixSourceBranch : public EquipAffixSourceBranch {
    ZORVAN_CLASS(SuiteAffixSourceBranch, EquipAffixSourceBranch)
public:
    virtual SuiteAffixLeaf* CreateSuiteAffix(FProbe* probe = nullptr);
    Ptr<SuiteSourceBranch> suiteSourceBranch;
    FSuiteData* GetSuite() const;
    /// How many pieces it needs.
    int armorMountRequire = 0;
};

/// Adds its value to the battle attributes of the hero to whose pawn it is attached, until it is detached or the run
/// is over.
class EquipAffixLeaf : public CommonAffixLeaf {
    ZORVAN_CLASS(EquipAffixLeaf, CommonAffixLeaf)
public:
    EquipAffixLeaf();
    void Construct() override;
    void Attach(FProbe* probe) override;
    void Detach(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    void ConstructAffix();
    void ConstructDescriptor();

    HeroItemDescriptorLeaf* GetDescriptor() const { return itemDescriptorLeaf; }
    Ptr<EquipAffixSourceBranch> equipAffixSourceBranch;

private:
    FloatAttributeLeaf* attributeLeaf = nullptr;
    AffixLeaf* affixLeaf = nullptr;
    HeroItemDescriptorLeaf* itemDescriptorLeaf;

    /// Where its value goes for a probe; none when it has no value, or the probe names no hero.
    VesselBattleLeaf* FindVessel(FProbe* probe) const;
};

/// The affix of a suite.
class SuiteAffixLeaf : public EquipAffixLeaf {
    ZORVAN_CLASS(SuiteAffixLeaf, EquipAffixLeaf)
public:
    /// Negative when this one comes first: by the pieces needed, then by the suite's place in its table.
    int CompareTo(const SuiteAffixLeaf& other) const;
    SuiteAffixSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(SuiteAffixSourceBranch* value);

private:
    Ptr<SuiteAffixSourceBranch> sourceBranch;
};

} // namespace Zorvan::Game
