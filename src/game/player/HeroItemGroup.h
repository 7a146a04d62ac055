#pragma once

#include <vector>

#include "game/damage/Elemental.h"
#include "game/player/HeroItemGroupType.h"
#include "tree/base/SkillLeaf.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class CardBranch;
class CardWandLeaf;
class CommonItemChunk;
class DungeonPlayerControllerBranch;
class HeroInventoryLeaf;
class HeroWandLeafBase;
class SkillBuilderLeaf;

/// Contains the element that a rune has given to all wands of an item group. Also contains the builders that prepare
/// the bullets of these wands.
class ItemGroupElementalBehaviorLeaf : public SkillLeaf, public IAttachmentPort {
    ZORVAN_CLASS(ItemGroupElementalBehaviorLeaf, SkillLeaf)
public:
    EElemental elementalType = EElemental::None;
    /// The card whose rune has given the element to the group.
    Ptr<CardBranch> cardBranch;
    std::vector<SkillBuilderLeaf*> builderList;

    /// Adds a builder for the bullets of the group. Does nothing if `element` is not a builder.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};

/// Interface for the root branches of items that belong to a group: cards and the hero's wands.
class IItemGroupFunction {
public:
    virtual ~IItemGroupFunction() = default;
    /// Returns the element of the item's group.
    virtual ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const = 0;
};

/// Finds the element, such as fire, that a rune has given to an item's group.
class HeroItemGroupLibrary {
public:
    /// Returns the element, such as fire, of the group to which an item belongs. Returns null if the item belongs to no
    /// group. `skillBranch` is the root branch of the item.
    static ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior(SkillBranch* skillBranch);
};

/// Contains the items of one group: its main wand, which the group's button fires, and its cards.
class HeroItemGroupLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroItemGroupLeaf, SkillLeaf)
public:
    HeroInventoryLeaf* heroInventory = nullptr;
    /// The main item: the wand, weapon or passive equipment that was added last.
    Ptr<CommonItemChunk> masterItemChunk;
    /// The wands of the group's cards. In the group Amulet, they fire automatically. In all other groups, they fire
    /// together with the main wand.
    std::vector<CardWandLeaf*> concertWandList;
    std::vector<Ptr<CommonItemChunk>> itemList;
    /// The element of the main wand, such as fire. Cards that do not fire together with the main wand have the same
    /// element.
    ItemGroupElementalBehaviorLeaf* const elementalBehavior = New<ItemGroupElementalBehaviorLeaf>();
    /// The element of the cards that fire together with the main wand.
    ItemGroupElementalBehaviorLeaf* const concertElementalBehavior = New<ItemGroupElementalBehaviorLeaf>();

    void Construct() override;

    void AddItem(CommonItemChunk* item);
    /// Removes an item from the group. Does not change masterItemChunk, even if it refers to this item.
    void RemoveItem(CommonItemChunk* item);
    CommonItemChunk* FindItem(CommonItemChunk* itemClass) const;
    void RefreshItems() {}

    /// Uses the main wand. This is called in every frame in which the group's button is held down.
    void Use(FProbe* probe = nullptr);
    /// Ends the use of the main wand. This is called once after the release of the button.
    void Cancel(FProbe* probe = nullptr);

    DungeonPlayerControllerBranch* GetPlayerController() const;

private:
    HeroWandLeafBase* GetMasterWand() const;
};

} // namespace Zorvan::Game
