/*
 * Describes goods of the fate store by reading the ware sources behind them. Titles, icons and
 * descriptions go through GetWareInfo, which initializes a source before its info is read. A
 * package multiplies its stored counts by the purchased amount.
 */
#include "earlier/screens/home/EarlierFateCargo.h"

#include "earlier/items/ItemInfo.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierFatePackageCargo, _items);
ZORVAN_DESCRIBE(EarlierFateItemSourceCargo) {
    ZORVAN_REQUIRED(_source);
    ZORVAN_OPTIONAL(_batch);
}

namespace {

const ItemInfo& GetWareInfo(WareSource& source) {
    // Init must come before `info` is read, because the getters can be called on a source that
    // nothing has initialized yet.
    source.Init();
    return *source.info;
}

} // namespace

std::vector<FateCargo::Content> EarlierFatePackageCargo::GetContents() const {
    std::vector<Content> contents;
    for (const auto& [source, count] : _items)
        contents.push_back({GetWareInfo(*source).title.GetText(), GetWareInfo(*source).icon, count});
    return contents;
}

std::vector<WareSourceCounter> EarlierFatePackageCargo::GetWares(int amount) const {
    std::vector<WareSourceCounter> wares = _items;
    // This changes the copy, so _items keeps the counts for one unit. An entry with count 3
    // becomes 6 when `amount` is 2.
    for (WareSourceCounter& ware : wares) ware.count *= amount;
    return wares;
}

const CultureText& EarlierFateItemSourceCargo::GetTitle() const { return GetWareInfo(*_source).title; }

Sprite* EarlierFateItemSourceCargo::GetIcon() const { return GetWareInfo(*_source).icon; }

const CultureText& EarlierFateItemSourceCargo::GetDescription() const { return GetWareInfo(*_source).description; }

} // namespace Zorvan::Game::Earlier
