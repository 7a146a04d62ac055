#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/basics/TypeEvent.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

class DescriptionSlot_Deprecate;
class EarlierItemDescriptionPanel;
class InventoryWindow;

/// Offers three items and mounts the one that is picked.
class SelectionWindow_Deprecate : public Widget {
    ZORVAN_CLASS(SelectionWindow_Deprecate, Widget)
public:
    Ptr<Hero> hero; ///< Null stands for the player's hero.
    Ptr<Pickup> pickup;
    IntegerEvent onSelected; ///< Tells the place of the item that was picked.

    void Init();
    void OnEnable() override;
    void OnDisable() override;

    /// A choice that cannot be closed pauses the game; any other only lets the hero wait.
    void Open(std::vector<Ptr<Item>> items, Pickup* newPickup, bool canClose);
    void Select(int index);
    void Pick();
    /// Opens the talents of the inventory window.
    void SelectVessel();
    void Reroll();
    /// Leaves without an item, and moves the room on.
    void Close();

private:
    std::vector<Ptr<DescriptionSlot_Deprecate>> selections;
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
