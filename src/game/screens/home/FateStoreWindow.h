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

/// The shelves of the store: a tile for each kind of goods, which opens the cart.
class FateCargoPanel : public Runtime::Widget {
    ZORVAN_CLASS(FateCargoPanel, Runtime::Widget)
public:
    void Init(FateStoreWindow* window);
    void Refresh() override;
    /// Marks the prices that are too high now.
    void RefreshPrices();

    /// Redraws.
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

/// The store at home, where fate is spent.
class FateStoreWindow : public AnimateWindow {
    ZORVAN_CLASS(FateStoreWindow, AnimateWindow)
public:
    void Construct() override;
    /// Fills the shelves.
    void Init(FProbe* probe);
    void Open() override;
    void Close() override;
    /// Shows the balance anew, here and in the home window.
    void RefreshAllFate();

protected:
    Ptr<Runtime::TabView> _stoeTabView;
    Ptr<FateCargoPanel> _fateCargoPanel;
    Ptr<AnyLabel> _fateText;

    /// Redraws the balance wherever else the scene shows it.
    virtual void RefreshOtherFate();
};

} // namespace Zorvan::Game
