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

/// The element of an item group, which a rune gives to all wands of the group. It also holds the builders that shape
/// their bullets.
class ItemGroupElementalBehaviorLeaf : public SkillLeaf, public IAttachmentPort {
    ZORVAN_CLASS(ItemGroupElementalBehaviorLeaf, SkillLeaf)
public:
    EElemental elementalType = EElemental::None;
    /// The card whose rune has given the element.
    Ptr<CardBranch> cardBranch;
    std::vector<SkillBuilderLeaf*> builderList;

    /// Adds a builder for the bullets of the group. Other elements are ignored.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};

/// Implemented by the roots of items that belong to a group: cards and the hero's wands.
class IItemGroupFunction {
public:
    virtual ~IItemGroupFunction() = default;
    /// Returns the element of the item's group.
    virtual ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const = 0;
};

/// Finds the element of the group that an item belongs to.
class HeroItemGroupLibrary {
public:
    /// Returns null for the root of an item that belongs to no group.
    static ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior(SkillBranch* skillBranch);
};

/// Holds the items of one group: the main wand, which the group's button fires, and the cards that play along with it.
class HeroItemGroupLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroItemGroupLeaf, SkillLeaf)
public:
    HeroInventoryLeaf* heroInventory = nullptr;
    /// The main item: the wand or weapon that was added last.
    Ptr<CommonItemChunk> masterItemChunk;
    /// The card wands that fire together with the main wand.
    std::vector<CardWandLeaf*> concertWandList;
    std::vector<Ptr<CommonItemChunk>> itemList;
    // The element of the group's main wand, and that of the cards which fire together with it.
    ItemGroupElementalBehaviorLeaf* const elementalBehavior = New<ItemGroupElementalBehaviorLeaf>();
    ItemGroupElementalBehaviorLeaf* const concertElementalBehavior = New<ItemGroupElementalBehaviorLeaf>();

    void Construct() override;

    void AddItem(CommonItemChunk* item);
    /// Removes an item. The main item stays the main item even then.
    void RemoveItem(CommonItemChunk* item);
    CommonItemChunk* FindItem(CommonItemChunk* itemClass) const;
    void RefreshItems() {}

    /// Uses the main wand. This is called in every frame in which the group's button is held down.
    void Use(FProbe* probe = nullptr);
    /// Ends the use of the main wand. This is called once after the release of the button.
    void Cancel(FProbe* probe = nullptr);
    /// Makes up for a click that came during the cooldown, as soon as the cooldown ends, unless Cancel comes first.
    /// This is called in every frame.
    void UseEarlyClick();

    DungeonPlayerControllerBranch* GetPlayerController() const;

private:
    /// The probe of a click that waits for the end of the cooldown, or null if there is none.
    Ref<FProbe> earlyClick;
    std::uint64_t lastHeldFrame = 0;

    void UseWand(FProbe* probe);
    bool IsCoolingDown() const;
    HeroWandLeafBase* GetMasterWand() const;
};

} // namespace Zorvan::Game
