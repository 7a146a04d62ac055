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

/// The element that a rune has given to the wands of a group, and the builders that fit out their bullets for it.
class ItemGroupElementalBehaviorLeaf : public SkillLeaf, public IAttachmentPort {
    ZORVAN_CLASS(ItemGroupElementalBehaviorLeaf, SkillLeaf)
public:
    EElemental elementalType = EElemental::None;
    /// The card of that rune.
    Ptr<CardBranch> cardBranch;
    std::vector<SkillBuilderLeaf*> builderList;

    /// Takes builders only.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};

/// Implemented by the branches of items that act within a group: cards and the hero's wands.
class IItemGroupFunction {
public:
    virtual ~IItemGroupFunction() = default;
    virtual ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const = 0;
};

/// Finds the group of an item from one of its branches.
class HeroItemGroupLibrary {
public:
    /// None for a branch that belongs to no group.
    static ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior(SkillBranch* skillBranch);
};

/// The items behind one button: the wand that it fires, and the cards that play along.
class HeroItemGroupLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroItemGroupLeaf, SkillLeaf)
public:
    HeroInventoryLeaf* heroInventory = nullptr;
    /// The wand or weapon that was added last.
    Ptr<CommonItemChunk> masterItemChunk;
    std::vector<CardWandLeaf*> concertWandList;
    std::vector<Ptr<CommonItemChunk>> itemList;
    /// For the group's own wands, and for its concert cards.
    ItemGroupElementalBehaviorLeaf* const elementalBehavior = New<ItemGroupElementalBehaviorLeaf>();
    ItemGroupElementalBehaviorLeaf* const concertElementalBehavior = New<ItemGroupElementalBehaviorLeaf>();

    void Construct() override;

    void AddItem(CommonItemChunk* item);
    /// The main item stays the main item.
    void RemoveItem(CommonItemChunk* item);
    CommonItemChunk* FindItem(CommonItemChunk* itemClass) const;
    void RefreshItems() {}

    /// Every frame while the button is held, and once after its release.
    void Use(FProbe* probe = nullptr);
    void Cancel(FProbe* probe = nullptr);
    /// Every frame. A click that came during the cooldown is made up for, if that ends before Cancel is called.
    void UseEarlyClick();

    DungeonPlayerControllerBranch* GetPlayerController() const;

private:
    /// The probe of the click that waits for the end of the cooldown.
    Ref<FProbe> earlyClick;
    std::uint64_t lastHeldFrame = 0;

    void UseWand(FProbe* probe);
    bool IsCoolingDown() const;
    HeroWandLeafBase* GetMasterWand() const;
};

} // namespace Zorvan::Game
