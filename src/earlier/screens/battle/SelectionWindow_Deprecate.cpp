/*
 * Runs the choice of one item from several. Open stores the items and activates the node, and
 * OnEnable then prepares the reroll button. Select only remembers an index and shows the item's
 * description, while Pick gives the item to the hero and hides the window. OnDisable ends the
 * pause or the waiting that Open began, and drops a reroll buff that wasn't used.
 */
#include "earlier/screens/battle/SelectionWindow_Deprecate.h"

#include "earlier/buffs/Buff.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/screens/battle/DescriptionView_Deprecate.h"
#include "earlier/screens/battle/EarlierItemDescriptionPanel.h"
#include "earlier/screens/battle/HoldGame.h"
#include "earlier/screens/battle/InventoryWindow.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "earlier/screens/battle/RerollBuff.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(SelectionWindow_Deprecate) {
    ZORVAN_REQUIRED(rerollButton, rerollCostText, _pickButton, _itemDescriptionPanel);
    ZORVAN_OPTIONAL(selections, inventoryButton, closeButton, inventoryWindow, onSelected, rerollCostTextInvalidColor,
                    rerollBuffSource);
    ZORVAN_METHODS(Select, SelectVessel, Close);
}

// Must run once before the window is first shown, since OnEnable changes the color of the cost
// text and relies on the default color saved here.
void SelectionWindow_Deprecate::Init() {
    rerollButton->onClick.AddListener(this, &SelectionWindow_Deprecate::Reroll);
    _pickButton->onClick.AddListener(this, &SelectionWindow_Deprecate::Pick);
    Widgets::Hide(rerollButton);
    rerollCostTextDefaultColor = rerollCostText->color;
    _itemDescriptionPanel->Init();
}

void SelectionWindow_Deprecate::Open(std::vector<Ptr<Item>> items, Pickup* newPickup, bool canClose) {
    _items = std::move(items);
    pickup = newPickup;
    selectionIndex = -1;
    // Comes before SetWaiting, because OnEnable may first have to find the hero, and SetWaiting
    // does nothing for a null hero.
    GetNode().SetActive(true);
    if (canClose)
        PlayersHero::SetWaiting(hero, true);
    else
        HoldGame(*this, true);
    for (int index = 0; const Ptr<DescriptionSlot_Deprecate>& slot : selections)
        slot->SetSkill(CollectionExtention::Get(_items, index++));
    Widgets::SetShown(closeButton, canClose);
}

void SelectionWindow_Deprecate::OnEnable() {
    if (!hero) hero = PlayersHero::Find();
    rerollBuff = RerollBuff::Find(hero, rerollBuffSource);
    Widgets::SetShown(rerollButton, static_cast<bool>(rerollBuff));
    if (!rerollBuff) return;
    const int price = RerollBuff::GetPrice(*rerollBuff);
    // Having exactly the price is enough: with a price of 30, 30 stones can pay and 29 can't. The
    // button then stays visible but can't be clicked.
    const bool canPay = PlayersHero::CountStones(hero) >= price;
    rerollCostText->SetText(std::to_string(price));
    rerollCostText->color = canPay ? rerollCostTextDefaultColor : rerollCostTextInvalidColor;
    rerollButton->isInteractable = canPay;
}

void SelectionWindow_Deprecate::OnDisable() {
    // Whether Open paused the game or made the hero wait isn't stored, so both are ended here.
    HoldGame(*this, false);
    PlayersHero::SetWaiting(hero, false);
    // After a reroll the field is already null, and Discard does nothing.
    RerollBuff::Discard(std::exchange(rerollBuff, nullptr));
}

void SelectionWindow_Deprecate::Select(int index) {
    selectionIndex = index;
    _itemDescriptionPanel->SetSkill(CollectionExtention::Get(_items, index));
}

void SelectionWindow_Deprecate::Pick() {
    if (!_items.empty()) {
        Item* item = CollectionExtention::Get(_items, selectionIndex);
        // Without a selection, or with an item that the hero can't attach, nothing changes and the
        // window stays open.
        if (selectionIndex == -1 || (item && !item->CanAttach())) return;
        // Empties the slots that weren't chosen. With index 1 of three slots, slots 0 and 2 are
        // cleared.
        for (int index = 0; const Ptr<DescriptionSlot_Deprecate>& slot : selections)
            if (index++ != selectionIndex) slot->SetSkill(nullptr);
        if (item) item->Mount();
        onSelected.Invoke(selectionIndex);
        // With the list empty, another call of Pick can't mount the item again. It only hides the
        // window.
        _items.clear();
    }
    GetNode().SetActive(false);
}

void SelectionWindow_Deprecate::SelectVessel() {
    if (inventoryWindow) inventoryWindow->SelectTalent();
}

void SelectionWindow_Deprecate::Reroll() {
    // The field is cleared before the buff is used, so that OnDisable can't discard the same buff
    // again.
    RerollBuff::Use(std::exchange(rerollBuff, nullptr));
    Widgets::Hide(rerollButton);
}

void SelectionWindow_Deprecate::Close() {
    // Hides the window first, so that the hero is released before the room moves on.
    GetNode().SetActive(false);
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (Room* room = mode ? mode->GetRoom() : nullptr) room->MoveNext();
}

} // namespace Zorvan::Game::Earlier
