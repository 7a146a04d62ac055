#pragma once

#include <string>
#include <vector>

#include "game/items/SkillAddress.h"
#include "game/items/cards/CommonRune.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/item/Rune.h"

namespace Zorvan::Game {

class AttributeModifierLeaf;
class BuilderRuneLeaf;
class BuilderRuneSourceBranch;
class CardBranch;
class FAttributeModifierDefine;
class RoleSlotAsset;

/// One builder of a rune, and the port that it goes to.
struct FBuilderSkillData {

    FSkillAddressDefine _attachment;
    Ptr<AffixSourceBranch> _builder;
    static void Describe(RecordBuilder<FBuilderSkillData>& record);
};

/// A rune of builders or of attributes. Content gives group, slot and tags; the lists come from its source.
struct FBuilderRuneDefine {
    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    /// Where on the hero the card then hangs, and its shots begin.
    BuilderRuneSourceBranch* GetBuilderRuneSource() const;

    Ptr<HeroWandGroupAsset> _group;
    Ptr<RoleSlotAsset> _mountSlot;
    HeroItemTags _tags;
    Ptr<CommonRuneSourceBranch> sourceBranch;
    FItemRouteData* routeDefineData = nullptr;
    std::vector<const FBuilderSkillData*> builderList;
    std::vector<FAttributeModifierDefine*> attributeList;
    static void Describe(RecordBuilder<FBuilderRuneDefine>& record);
};

/// A builder that a rune has made. One whose port is not there yet waits in the hero's inventory.
struct FBuilderRuneEntity {
    Ptr<BuilderRuneLeaf> rune;
    Ptr<SkillLeaf> leaf;
    const FBuilderSkillData* define = nullptr;

    IAttachmentPort* GetAttachmentPort(FProbe* probe = nullptr) const;
    bool operator==(const FBuilderRuneEntity& other) const {
        return rune == other.rune && leaf == other.leaf && define == other.define;
    }
};

/// Hands builders and attributes to the ports of the hero's skills. With parameters it has a route of its own, through
/// which other runes reach its builders.
class BuilderRuneLeaf : public Routable<RuneLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(BuilderRuneLeaf, Routable<RuneLeaf>)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mount(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// By its address, or else the port that an attachment probe carries.
    IAttachmentPort* GetAttachmentPort(const FBuilderRuneEntity& entity, FProbe* probe) const;
    ItemRouteLeaf* GetChunkRoute() const { return GetRoute(); }
    CardBranch* GetCard() const;
    void SetDefine(const FBuilderRuneDefine* value) { defineData = value; }

private:
    std::vector<FBuilderRuneEntity> builderList;
    std::vector<AttributeModifierLeaf*> modifierList;
    const FBuilderRuneDefine* defineData = nullptr;

    void MountAttribute(FAttributeModifierDefine& define, FProbe* probe);
};

/// What the sources of builder runes and attribute runes share.
class PortRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(PortRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    /// The title of the first carried item that one of its addresses leads to.
    std::string GetAttachSkillTitle(FProbe* probe = nullptr) override;
    HeroWandGroupAsset* GetGroupAsset() const override { return define._group; }
    const FBuilderRuneDefine& GetRune() const { return define; }

protected:
    FBuilderRuneDefine define;
    Ptr<ItemRouteSourceBranch> route;

    /// The object that the rune's leaf belongs to.
    virtual ObjectBase* CreateOwner(SkillBranch* parent, FProbe* probe) { return parent; }
};

/// Adds fixed attributes to ports.
class AttributeRuneSourceBranch : public PortRuneSourceBranch {
    ZORVAN_CLASS(AttributeRuneSourceBranch, PortRuneSourceBranch)
public:
    void DataLoaded() override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    std::vector<FAttributeModifierDefine*> attributes;
};

/// Adds builders to ports. The rune of a piece brings an item of its own into the inventory.
class BuilderRuneSourceBranch : public PortRuneSourceBranch {
    ZORVAN_CLASS(BuilderRuneSourceBranch, PortRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    ObjectBase* CreateOwner(SkillBranch* parent, FProbe* probe) override;

private:
    std::vector<FBuilderSkillData> builders;
};

} // namespace Zorvan::Game
