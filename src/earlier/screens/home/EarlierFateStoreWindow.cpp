#include "earlier/screens/home/EarlierFateStoreWindow.h"

#include "earlier/drops/FinalSource.h"
#include "earlier/items/ItemInfo.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/battle/DefeatPanel.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/screens/battle/EarlierFinalDropListView.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "framework/texts/CultureText.h"
#include "game/screens/FinalDropListView.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierFatePackageCargo, _items);
ZORVAN_DESCRIBE(EarlierFateItemSourceCargo) {
    ZORVAN_REQUIRED(_source);
    ZORVAN_OPTIONAL(_batch);
}
ZORVAN_REGISTER(EarlierShoppingCartPanel);
ZORVAN_DESCRIBE(EarlierFateStoreWindow) { ZORVAN_REQUIRED(_fateStore); }

namespace {

const ItemInfo& GetWareInfo(WareSource& source) {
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
    for (WareSourceCounter& ware : wares) ware.count *= amount;
    return wares;
}

const CultureText& EarlierFateItemSourceCargo::GetTitle() const { return GetWareInfo(*_source).title; }

Sprite* EarlierFateItemSourceCargo::GetIcon() const { return GetWareInfo(*_source).icon; }

const CultureText& EarlierFateItemSourceCargo::GetDescription() const { return GetWareInfo(*_source).description; }

std::int64_t EarlierShoppingCartPanel::GetFate() const {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory ? inventory->fate : 0;
}

void EarlierShoppingCartPanel::Purchase(const FateCargo& cargo, int amount, std::int64_t price,
                                        FinalDropListView& resultList) {
    PlayerInventory& inventory = *Ptr(PlayerInventory::GetMain());
    inventory.AddFate(-price);
    if (cargo.IsToken()) inventory.AddFateToken(amount);
    std::vector<FinalDropResult> results;
    if (const auto* goods = dynamic_cast<const IWareCargo*>(&cargo)) {
        for (const WareSourceCounter& ware : goods->GetWares(amount)) {
            inventory.StackWare(*ware.source, ware.count);
            results.push_back({nullptr, ware});
        }
    }
    Ptr(PlayerController::GetMain())->SaveInventory();
    if (!cargo.IsToken()) Ptr(Cast<EarlierFinalDropListView>(&resultList))->SetDropItems(std::move(results));
}

void EarlierFateStoreWindow::Init() {
    Construct();
    InitFateItems();
}

void EarlierFateStoreWindow::InitFateItems() { _fateCargoPanel->SetFateStore(_fateStore); }

void EarlierFateStoreWindow::RefreshOtherFate() {
    if (const HomeCanvas* home = HomeCanvas::GetMain()) home->gachaMachineWindow->RefreshFate();
    if (const EarlierBattleWindow* battle = EarlierBattleWindow::GetMain()) battle->defeatPanel->RefreshFate();
}

} // namespace Zorvan::Game::Earlier
