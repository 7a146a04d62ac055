#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/wares/WareSourceCounter.h"
#include "game/screens/home/FateStore.h"

namespace Zorvan::Game::Earlier {

/// The interface of those goods in the fate store that consist of wares.
class IWareCargo {
public:
    /// Returns the wares that the player gets for buying `amount` units.
    virtual std::vector<WareSourceCounter> GetWares(int amount) const = 0;

protected:
    ~IWareCargo() = default;
};

/// A fixed bundle of materials that the fate store sells.
class EarlierFatePackageCargo : public FateCargo, public IWareCargo {
    ZORVAN_CLASS(EarlierFatePackageCargo, FateCargo)
public:
    std::vector<Content> GetContents() const override;
    std::vector<WareSourceCounter> GetWares(int amount) const override;

private:
    std::vector<WareSourceCounter> _items;
};

/// Goods in the fate store that consist of one material. They have the title, the icon and the description of that
/// material.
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
    int _batch = 1; ///< How many units of the material the player gets for one purchase.
};

} // namespace Zorvan::Game::Earlier
