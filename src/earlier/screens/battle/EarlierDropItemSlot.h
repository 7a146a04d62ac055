#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/DropItemSlot.h"

namespace Zorvan::Game::Earlier {

class FinalSource;

/// A card in the window that offers items during a run, or rewards at its end. Each card shows one item or one reward.
class EarlierDropItemSlot : public DropItemSlot {
    ZORVAN_CLASS(EarlierDropItemSlot, DropItemSlot)
public:
    Ptr<Pickup> pickup; ///< The chest or shop that offers the card. Nothing reads this field.

    // The card shows either an item or a reward. SetItem and SetFinal redraw the card.

    Item* GetItem() const { return itemActor; }
    void SetItem(Item* value);
    /// Only tests call this function.
    FinalSource* GetFinal() const { return finalSource; }
    void SetFinal(FinalSource* value);

    void Refresh() override;
    bool CanBePicked() const override;

private:
    Ptr<Item> itemActor;
    Ptr<FinalSource> finalSource;

    void ShowItem(Item& item);
    void ShowFinal(FinalSource& source);
};

/// The icon of an item that the player has just taken. It flies to the inventory button.
class EarlierPickItemSlot : public PickItemSlot {
    ZORVAN_CLASS(EarlierPickItemSlot, PickItemSlot)
public:
    /// Sets the item whose icon flies, and redraws the icon. Ignores a skill that isn't an item.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<Skill> _skill;
};

} // namespace Zorvan::Game::Earlier
