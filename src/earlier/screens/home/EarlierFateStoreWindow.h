#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/wares/WareSourceCounter.h"
#include "game/screens/home/FateStore.h"
#include "game/screens/home/FateStoreWindow.h"
#include "game/screens/home/ShoppingCartPanel.h"

namespace Zorvan {
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {
class FinalDropListView;
} // namespace Zorvan::Game

namespace Zorvan::Runtime {
class CultureText;
} // namespace Zorvan::Runtime

namespace Zorvan::Game::Earlier {

/// Goods implement this when they consist of wares.
class IWareCargo {
public:
    /// Returns what so many units of it are.
    virtual std::vector<WareSourceCounter> GetWares(int amount) const = 0;

protected:
    ~IWareCargo() = default;
};

/// Sells a fixed bundle of materials.
class EarlierFatePackageCargo : public FateCargo, public IWareCargo {
    ZORVAN_CLASS(EarlierFatePackageCargo, FateCargo)
public:
    std::vector<Content> GetContents() const override;
    std::vector<WareSourceCounter> GetWares(int amount) const override;

private:
    std::vector<WareSourceCounter> _items;
};

/// Sells batches of one material, which also gives title, icon and description.
class EarlierFateItemSourceCargo : public FateItemCargo, public IWareCargo {
    ZORVAN_CLASS(EarlierFateItemSourceCargo, FateItemCargo)
public:
    const CultureText& GetTitle() const override;
    Sprite* GetIcon() const override;
    const CultureText& GetDescription() const override;
    int GetBatch() const override { return _batch; }
    std::vector<WareSourceCounter> GetWares(int amount) const override { return {{_source, amount * _batch}}; }

private:
    Ptr<WareSource> _source;
    int _batch = 1;
};

/// Pays from the PlayerInventory, and fills it with what was bought.
class EarlierShoppingCartPanel : public ShoppingCartPanel {
    ZORVAN_CLASS(EarlierShoppingCartPanel, ShoppingCartPanel)
public:
    std::int64_t GetFate() const override;

protected:
    void Purchase(const FateCargo& cargo, int amount, std::int64_t price, FinalDropListView& resultList) override;
};

/// Sells goods for fate, at home and after a defeat.
class EarlierFateStoreWindow : public FateStoreWindow {
    ZORVAN_CLASS(EarlierFateStoreWindow, FateStoreWindow)
public:
    /// Constructs the window and fills its shelves.
    void Init();
    /// Fills the shelves.
    void InitFateItems();

protected:
    void RefreshOtherFate() override;

private:
    Ptr<FateStore> _fateStore;
};

} // namespace Zorvan::Game::Earlier
