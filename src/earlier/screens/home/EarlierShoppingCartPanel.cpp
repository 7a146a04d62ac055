/*
 * Carries out a purchase in the fate store on the local PlayerInventory, which holds both the
 * balance and the goods. A purchase takes the price, adds the goods, saves, and then fills the
 * result list.
 */
#include "earlier/screens/home/EarlierShoppingCartPanel.h"

#include "earlier/drops/FinalSource.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/battle/EarlierFinalDropListView.h"
#include "earlier/screens/home/EarlierFateCargo.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierShoppingCartPanel);

std::int64_t EarlierShoppingCartPanel::GetFate() const {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory ? inventory->fate : 0;
}

void EarlierShoppingCartPanel::Purchase(const FateCargo& cargo, int amount, std::int64_t price,
                                        FinalDropListView& resultList) {
    PlayerInventory& inventory = *Ptr(PlayerInventory::GetMain());
    // The price covers the whole purchase and is not multiplied by the amount. With a price of 300
    // and an amount of 3, the player pays 300.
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
    // A token cargo only raises the token count, so the result list is left untouched.
    if (!cargo.IsToken()) Ptr(Cast<EarlierFinalDropListView>(&resultList))->SetDropItems(std::move(results));
}

} // namespace Zorvan::Game::Earlier
