#pragma once

#include <string>

#include "game/items/HeroWandGroup.h"
#include "game/items/ItemTag.h"
#include "tree/base/Describable.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

struct FCardData;
class HeroItemChunk;

/// Base class for all runes. A rune is the part of a card that changes another skill of the hero. When the first copy
/// of the card is mounted, the rune creates a leaf, which exists until the end of the run. Later copies of the card
/// find this leaf with GetMountedLeaf.
class CommonRuneSourceBranch : public ItemSourceBranch, public IPropertyDescribable, public IItemInfoDescribable {
    ZORVAN_CLASS(CommonRuneSourceBranch, ItemSourceBranch)
public:
    /// In descriptions, this property is replaced by the title of the item that the rune changes.
    static constexpr std::string_view AttachTitle = "attachTitle";

    /// Activates the rune. `parent` is the root branch of the card to which the rune belongs.
    virtual void Mount(SkillBranch* parent, FProbe* probe = nullptr) {}
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the title of the item that the rune changes, or NoProperty if there is none.
    virtual std::string GetAttachSkillTitle(FProbe* probe = nullptr) { return std::string(NoProperty); }
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return ItemQuality::Normal; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return {}; }
    virtual HeroWandGroupAsset* GetGroupAsset() const { return nullptr; }

    EHeroItemGroupType GetGroup() const { return GroupOf(GetGroupAsset()); }
    /// Returns the leaf that the rune has created in this run. Null if the rune has not been mounted yet.
    SkillLeaf* GetMountedLeaf() const;
    FCardData* GetCard() const { return cardDefineData; }
    /// Makes this the rune of the given card.
    void SetCard(FCardData* value);
    /// Returns the template of the card to which the rune belongs. Null if the rune belongs to a wand without a card.
    HeroItemChunk* GetItemSource() const;

protected:
    void GiveTagsToCard(const HeroItemTags& tags);
    /// Returns the rune of the given card template. Null if `itemClass` is null or has no rune.
    static CommonRuneSourceBranch* GetRuneOf(const HeroItemChunk* itemClass);

private:
    FCardData* cardDefineData = nullptr;
};

} // namespace Zorvan::Game
