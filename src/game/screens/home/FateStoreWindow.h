#pragma once

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class AnyLabel;
} // namespace Zorvan

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class FProbe;
class FateCargo;
class FateItemSlot;
class FateStore;
class FateStoreWindow;
class ShoppingCartPanel;

/// Shows a slot for each article. A click on a slot opens the shopping cart.
class FateCargoPanel : public Runtime::Widget {
    ZORVAN_CLASS(FateCargoPanel, Runtime::Widget)
public:
    void Init(FateStoreWindow* window);
    void Refresh() override;
    /// Marks the prices that are currently too high for the player.
    void RefreshPrices();

    /// Sets the store whose articles the panel shows, and refreshes the panel.
    void SetFateStore(FateStore* value);

    void SelectSlot(FateItemSlot* slot);
    void OpenConfirmDialog();
    void CloseConfirmDialog();
    ShoppingCartPanel& GetCart() const;

private:
    Ptr<Node> _tokenCargoLayout;
    Ptr<FateItemSlot> _cargoSlotSource;
    Ptr<ShoppingCartPanel> _shoppingCartPanel;

    Ptr<FateItemSlot> currentSlot;
    Ptr<FateStore> fateStoreCom;

    void CreateSlot(FateCargo* cargo);
};

/// The window of the store at home, where the player spends the currency fate.
class FateStoreWindow : public AnimateWindow {
    ZORVAN_CLASS(FateStoreWindow, AnimateWindow)
public:
    void Construct() override;
    /// Called when the player's progress has been loaded. Fills the store with its articles.
    void Init(FProbe* probe);
    void Open() override;
    void Close() override;
    /// Refreshes the player's amount of fate in this window and in the home window.
    void RefreshAllFate();

protected:
    Ptr<Runtime::TabView> _stoeTabView;
    Ptr<FateCargoPanel> _fateCargoPanel;
    Ptr<AnyLabel> _fateText;

    /// Refreshes the widgets outside this window that show how much fate (a currency) the player has.
    virtual void RefreshOtherFate();
};

} // namespace Zorvan::Game
