/*
 * Applies the filter and sort order chosen on the bar to the bag. Refresh does nothing until an
 * EarlierSuiteFilter is set.
 */
#include "earlier/screens/wares/EarlierSuiteFilterBar.h"

#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/wares/EarlierSuiteFilter.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierSuiteFilterBar);

void EarlierSuiteFilterBar::SetSuiteFilter(EarlierSuiteFilter& filter) {
    suiteFilterCom = &filter;
    filter.GetSourcePage()->selectedItem = nullptr;
    Refresh();
}

void EarlierSuiteFilterBar::Refresh() {
    auto* filter = Cast<EarlierSuiteFilter>(suiteFilterCom);
    if (!filter) return;
    RefreshOrderItems();
    // The order must be built before OrderWare reads it below. Only the final bag.Refresh redraws
    // the tiles.
    filter->BuildGroupOrder();
    EarlierBagView& bag = *Ptr(Cast<EarlierBagView>(bagViewCom));
    bag.FilteSuiteSource(filter->GetSuiteSourceFilter());
    bag.OrderWare(*filter->wareGroupOrder);
    bag.Refresh();
}

} // namespace Zorvan::Game::Earlier
