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

/// A builder that a rune adds to a skill, and the address of that skill.
struct FBuilderSkillData {
    FSkillAddressDefine _attachment;
    Ptr<AffixSourceBranch> _builder;

    static void Describe(RecordBuilder<FBuilderSkillData>& record);
};

/// The settings of a rune that adds builders or attributes to skills. Content sets the group, the slot and the tags.
/// The source fills in the other fields when it is loaded.
struct FBuilderRuneDefine {
    Ptr<HeroWandGroupAsset> _group;
    /// The part of the hero's body to which the rune's item is attached, and where the item's shots begin. If null, the
    /// item is not attached to the body.
    Ptr<RoleSlotAsset> _mountSlot;
    HeroItemTags _tags;
    Ptr<CommonRuneSourceBranch> sourceBranch;
    FItemRouteData* routeDefineData = nullptr;
    std::vector<const FBuilderSkillData*> builderList;
    std::vector<FAttributeModifierDefine*> attributeList;

    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    static void Describe(RecordBuilder<FBuilderRuneDefine>& record);
};

/// A builder that a rune has created for a skill. If the hero does not have this skill yet, the builder waits in the
/// hero's inventory.
struct FBuilderRuneEntity {
    Ptr<BuilderRuneLeaf> rune;
    Ptr<SkillLeaf> leaf;
    const FBuilderSkillData* define = nullptr;

    IAttachmentPort* GetAttachmentPort(FProbe* probe = nullptr) const;
    bool operator==(const FBuilderRuneEntity& other) const {
        return rune == other.rune && leaf == other.leaf && define == other.define;
    }
};

/// A mounted rune. It adds its builders and attributes to the hero's skills. It also has a route, through which other
/// runes can find its builders.
class BuilderRuneLeaf : public Routable<RuneLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(BuilderRuneLeaf, Routable<RuneLeaf>)
public:
    const FBuilderRuneDefine* defineData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mount(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// `entity` contains a builder and names the skill that the builder changes. Returns the port of this skill. If the
    /// hero does not have the skill, returns the port in `probe`, or null if `probe` is not an FAttachmentProbeContext.
    IAttachmentPort* GetAttachmentPort(const FBuilderRuneEntity& entity, FProbe* probe) const;
    CardBranch* GetCard() const;

private:
    std::vector<FBuilderRuneEntity> builderList;
    std::vector<AttributeModifierLeaf*> modifierList;

    void MountAttribute(FAttributeModifierDefine& define, FProbe* probe);
};

/// Base class for builder runes and attribute runes, which add something to the hero's skills.
class PortRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(PortRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    /// Returns the title of the first item in the hero's inventory that the rune changes.
    std::string GetAttachSkillTitle(FProbe* probe = nullptr) override;
    HeroWandGroupAsset* GetGroupAsset() const override { return define._group; }
    const FBuilderRuneDefine& GetRune() const { return define; }

protected:
    FBuilderRuneDefine define;
    Ptr<ItemRouteSourceBranch> route;

    /// Returns the object that owns the mounted rune. By default this is `parent`, the card to which the rune belongs.
    virtual ObjectBase* CreateOwner(SkillBranch* parent, FProbe* probe) { return parent; }
};

/// The settings of a rune that adds builders to skills. If the rune's card is a PieceChunk, which no chest offers,
/// mounting the rune also adds this card to the hero's inventory.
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
