#pragma once

#include <string>

#include "game/items/ItemTag.h"
#include "tree/base/Describable.h"
#include "tree/item/Item.h"
#include "tree/item/ItemRouteSource.h"

namespace Zorvan::Game {

class ChestCategoryAsset;
class HeroItemChunk;
struct FCardData;
struct FHeroItemDescribeDefine;

enum class EElemental;

/// The part of a card that changes another skill of the hero. What a rune source makes lies in the route of the hero's
/// inventory for the rest of the run, where the next copy of the card finds it.
class CommonRuneSourceBranch : public ItemSourceBranch, public IPropertyDescribable, public IItemInfoDescribable {
    ZORVAN_CLASS(CommonRuneSourceBranch, ItemSourceBranch)
public:
    /// The property that names the item which a card or rune acts on.
    static constexpr std::string_view AttachTitle = "attachTitle";

    /// The parent is the branch of the card that brings the rune.
    virtual void Mount(SkillBranch* parent, FProbe* probe = nullptr) {}
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual std::string GetAttachSkillTitle(FProbe* probe = nullptr) { return std::string(NoProperty); }
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return ItemQuality::Normal; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return {}; }
    virtual HeroWandGroupAsset* GetGroupAsset() const { return nullptr; }
    virtual ChestCategoryAsset* GetChestAsset() const { return nullptr; }
    virtual const FHeroItemDescribeDefine* GetDescription() const { return nullptr; }

    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// What it has made in this run; none before its first mount.
    SkillLeaf* GetMountedLeaf() const;
    FCardData* GetCard() const { return cardDefineData; }
    /// Also makes this the card's rune source.
    void SetCard(FCardData* value);
    HeroItemChunk* GetItemSource() const;

protected:
    void GiveTagsToCard(const HeroItemTags& tags);
    /// The rune of a card class; none for none.
    static CommonRuneSourceBranch* GetRuneOf(const HeroItemChunk* itemClass);

private:
    FCardData* cardDefineData = nullptr;
    Ptr<HeroItemChunk> itemSourceChunk;
};

/// Which group gets which element.
struct FElementalRuneDefine {

    EElemental _elemental = {};
    Ptr<HeroWandGroupAsset> _group;
    HeroItemTags _tags;
    static void Describe(RecordBuilder<FElementalRuneDefine>& record);
};

/// Gives an element to the wands of a group. The builders of its item that name no port fit out those wands' bullets.
class ElementalRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(ElementalRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    HeroWandGroupAsset* GetGroupAsset() const override { return _rune._group; }
    const FElementalRuneDefine& GetRune() const { return _rune; }
    HeroItemChunk* GetItem() const { return _item; }

private:
    FElementalRuneDefine _rune;
    Ptr<HeroItemChunk> _item;
    Ref<FAttachmentProbeContext> attachmentProbeContext = MakeRef<FAttachmentProbeContext>();
};

/// The tags of a card that borrows its rune.
struct FItemRuneDefine {

    HeroItemTags _tags;
    static void Describe(RecordBuilder<FItemRuneDefine>& record);
};

/// Mounts the rune of another item, which then goes by this card's description.
class ItemRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(ItemRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    const FItemRuneDefine& GetRune() const { return _rune; }
    HeroItemChunk* GetItem() const { return _item; }

private:
    FItemRuneDefine _rune;
    Ptr<HeroItemChunk> _item;
};

} // namespace Zorvan::Game
