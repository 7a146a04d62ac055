#pragma once

#include <string>
#include <vector>

#include "game/items/HeroWandGroup.h"
#include "game/items/SkillAddress.h"
#include "game/items/cards/CommonRune.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/item/ItemRouteSource.h"
#include "tree/item/Rune.h"

namespace Zorvan::Game {

class AttributeModifierLeaf;
class BuilderRuneLeaf;
class CardBranch;
class FAttributeModifierDefine;
class RoleSlotAsset;

/// A builder that a rune hands out, and the address of the port that gets it.
struct FBuilderSkillData {
    FSkillAddressDefine _attachment;
    Ptr<AffixSourceBranch> _builder;

    static void Describe(RecordBuilder<FBuilderSkillData>& record);
};

/// The data of a rune that hands out builders or attributes. Content gives the group, the slot and the tags; the source
/// fills in the rest when it loads.
struct FBuilderRuneDefine {
    Ptr<HeroWandGroupAsset> _group;
    /// The place on the hero's body to which the rune's item is attached, so that its shots begin there.
    Ptr<RoleSlotAsset> _mountSlot;
    HeroItemTags _tags;
    Ptr<CommonRuneSourceBranch> sourceBranch;
    FItemRouteData* routeDefineData = nullptr;
    std::vector<const FBuilderSkillData*> builderList;
    std::vector<FAttributeModifierDefine*> attributeList;

    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    static void Describe(RecordBuilder<FBuilderRuneDefine>& record);
};

/// A builder that a rune has created. While there is no port for it, it waits in the hero's inventory.
struct FBuilderRuneEntity {
    Ptr<BuilderRuneLeaf> rune;
    Ptr<SkillLeaf> leaf;
    const FBuilderSkillData* define = nullptr;

    IAttachmentPort* GetAttachmentPort(FProbe* probe = nullptr) const;
    bool operator==(const FBuilderRuneEntity& other) const {
        return rune == other.rune && leaf == other.leaf && define == other.define;
    }
};

/// A mounted rune. It hands its builders and attributes to the ports of the hero's skills. A rune with parameters has a
/// route, through which further runes reach its own builders.
class BuilderRuneLeaf : public Routable<RuneLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(BuilderRuneLeaf, Routable<RuneLeaf>)
public:
    const FBuilderRuneDefine* defineData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mount(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the port that the builder's address leads to or, when there is none, the port that the given attachment
    /// context carries.
    IAttachmentPort* GetAttachmentPort(const FBuilderRuneEntity& entity, FProbe* probe) const;
    CardBranch* GetCard() const;

private:
    std::vector<FBuilderRuneEntity> builderList;
    std::vector<AttributeModifierLeaf*> modifierList;

    void MountAttribute(FAttributeModifierDefine& define, FProbe* probe);
};

/// The base of the sources whose runes attach to ports: builder runes and attribute runes.
class PortRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(PortRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    /// Returns the title of the first item in the hero's inventory that the rune attaches to.
    std::string GetAttachSkillTitle(FProbe* probe = nullptr) override;
    HeroWandGroupAsset* GetGroupAsset() const override { return define._group; }
    const FBuilderRuneDefine& GetRune() const { return define; }

protected:
    FBuilderRuneDefine define;
    Ptr<ItemRouteSourceBranch> route;

    /// Returns the object that is to own the mounted rune: by default the card that brings it.
    virtual ObjectBase* CreateOwner(SkillBranch* parent, FProbe* probe) { return parent; }
};

/// The source of a rune that adds builders to skills. When the card is a piece, the rune gets an item of its own in the
/// hero's inventory.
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
