#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/basics/TypeEvent.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

class DescriptionSlot_Deprecate;
class EarlierItemDescriptionPanel;
class InventoryWindow;

/// Offers three items to the player, and gives the hero the one that the player picks.
class SelectionWindow_Deprecate : public Widget {
    ZORVAN_CLASS(SelectionWindow_Deprecate, Widget)
public:
    Ptr<Hero> hero; ///< The hero who gets the item. If null, OnEnable sets this field to the player's hero.
    Ptr<Pickup> pickup;
    IntegerEvent onSelected; ///< Raised with the index of the item that was picked.

    void Init();
    void OnEnable() override;
    void OnDisable() override;

    /// Shows the items. If canClose is true, the player may close the window without taking an item, and the hero can't
    /// act while the window is open. If canClose is false, the game is paused.
    void Open(std::vector<Ptr<Item>> items, Pickup* newPickup, bool canClose);
    void Select(int index);
    void Pick();
    /// Opens the inventory window on the tab with the talents.
    void SelectVessel();
    void Reroll();
    /// Closes the window. The player gets no item, and the room continues.
    void Close();

private:
    std::vector<Ptr<DescriptionSlot_Deprecate>> selections;
    /// Content may set inventoryButton, but nothing uses it.
    Ptr<Button> inventoryButton, rerollButton, closeButton, _pickButton;
    Ptr<InventoryWindow> inventoryWindow;
    Ptr<AnyLabel> rerollCostText;
    Color rerollCostTextInvalidColor{1, 0, 0, 1};
    Ptr<Buff> rerollBuffSource;
    Ptr<EarlierItemDescriptionPanel> _itemDescriptionPanel;

    std::vector<Ptr<Item>> _items;
    int selectionIndex = -1;
    Ptr<Buff> rerollBuff;
    Color rerollCostTextDefaultColor;
};

} // namespace Zorvan::Game::Earlier
