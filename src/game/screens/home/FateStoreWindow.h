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

/// Shows a tile for each kind of goods. A click on one opens the shopping cart.
class FateCargoPanel : public Runtime::Widget {
    ZORVAN_CLASS(FateCargoPanel, Runtime::Widget)
public:
    void Init(FateStoreWindow* window);
    void Refresh() override;
    /// Marks the prices that the player can't pay now.
    void RefreshPrices();

    /// Sets the store whose goods the panel shows, and redraws it.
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

/// The player spends fate in this window at home.
class FateStoreWindow : public AnimateWindow {
    ZORVAN_CLASS(FateStoreWindow, AnimateWindow)
public:
    void Construct() override;
    /// Fills the store when the player is loaded.
    void Init(FProbe* probe);
    void Open() override;
    void Close() override;
    /// Redraws the player's fate, here and in the home window.
    void RefreshAllFate();

protected:
    Ptr<Runtime::TabView> _stoeTabView;
    Ptr<FateCargoPanel> _fateCargoPanel;
    Ptr<AnyLabel> _fateText;

    /// Redraws the player's fate wherever else the scene shows it.
    virtual void RefreshOtherFate();
};

} // namespace Zorvan::Game
