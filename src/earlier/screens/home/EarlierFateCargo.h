#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/wares/WareSourceCounter.h"
#include "game/screens/home/FateStore.h"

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

} // namespace Zorvan::Game::Earlier
