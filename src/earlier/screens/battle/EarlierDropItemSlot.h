#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/DropItemSlot.h"

namespace Zorvan::Game::Earlier {

class FinalSource;

/// One card of an offer of the earlier game: an item, or a reward of the end of a run.
class EarlierDropItemSlot : public DropItemSlot {
    ZORVAN_CLASS(EarlierDropItemSlot, DropItemSlot)
public:
    Ptr<Pickup> pickup;

    // Setting one of these drops the other, and redraws.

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

/// The icon of an item that was taken, on its way to the inventory button.
class EarlierPickItemSlot : public PickItemSlot {
    ZORVAN_CLASS(EarlierPickItemSlot, PickItemSlot)
public:
    /// Also redraws.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<Skill> _skill;
};

} // namespace Zorvan::Game::Earlier
