#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/DropItemSlot.h"

namespace Zorvan::Game::Earlier {

class FinalSource;

/// Shows one card of an offer: an item, or a reward at the end of a run.
class EarlierDropItemSlot : public DropItemSlot {
    ZORVAN_CLASS(EarlierDropItemSlot, DropItemSlot)
public:
    Ptr<Pickup> pickup;

    // An item and a reward replace each other. Both setters also redraw.

    Item* GetItem() const { return itemActor; }
    void SetItem(Item* value);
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

/// Flies as the icon of an item that was taken to the inventory button.
class EarlierPickItemSlot : public PickItemSlot {
    ZORVAN_CLASS(EarlierPickItemSlot, PickItemSlot)
public:
    /// Sets the item whose icon flies, and redraws the icon.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<Skill> _skill;
};

} // namespace Zorvan::Game::Earlier
