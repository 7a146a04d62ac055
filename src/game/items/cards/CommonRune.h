#pragma once

#include <string>

#include "game/items/HeroWandGroup.h"
#include "game/items/ItemTag.h"
#include "tree/base/Describable.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

struct FCardData;
class HeroItemChunk;

/// The base of all runes. A rune is the part of a card that changes another skill of the hero. What it creates when the
/// first copy of the card is mounted lasts for the whole run, and further copies find it in the inventory's route.
class CommonRuneSourceBranch : public ItemSourceBranch, public IPropertyDescribable, public IItemInfoDescribable {
    ZORVAN_CLASS(CommonRuneSourceBranch, ItemSourceBranch)
public:
    /// The property of a description that stands for the title of the item which the rune changes.
    static constexpr std::string_view AttachTitle = "attachTitle";

    /// Sets the rune to work. The parent is the root of the card that brings it.
    virtual void Mount(SkillBranch* parent, FProbe* probe = nullptr) {}
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the title of the item which the rune changes.
    virtual std::string GetAttachSkillTitle(FProbe* probe = nullptr) { return std::string(NoProperty); }
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return ItemQuality::Normal; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return {}; }
    virtual HeroWandGroupAsset* GetGroupAsset() const { return nullptr; }

    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// Returns what the rune has created in this run. Null before it was mounted for the first time.
    SkillLeaf* GetMountedLeaf() const;
    FCardData* GetCard() const { return cardDefineData; }
    /// Makes this the rune of the given card.
    void SetCard(FCardData* value);
    /// Returns the item class of the card that brings the rune. Null for the rune of a wand without a card.
    HeroItemChunk* GetItemSource() const;

protected:
    void GiveTagsToCard(const HeroItemTags& tags);
    /// Returns the rune of the given class of cards. Null when there is no class or it has no rune.
    static CommonRuneSourceBranch* GetRuneOf(const HeroItemChunk* itemClass);

private:
    FCardData* cardDefineData = nullptr;
};

} // namespace Zorvan::Game
