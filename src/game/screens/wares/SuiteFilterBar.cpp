/*
 * Keeps the bar and the armor bag in step with one SuiteFilter. Each reset or refresh changes or
 * rereads the filter and then runs RefreshBar, which updates the small items on the bar and hands
 * the filter and the comparer to the bag. The filter view edits the pages of the same filter and
 * calls Refresh on the bar after each change. suiteFilterCom is used without a null check, so it
 * must be set before the first reset, refresh or opening of the view.
 */
#include "game/screens/wares/SuiteFilterBar.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/SuiteFilter.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/BagView.h"
#include "game/screens/wares/SuiteFilterView.h"
#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SourceSuiteFilterBarOrderItem, _shadow, _icon);
ZORVAN_DESCRIBE(AffixSuiteFilterBarOrderItem) { ZORVAN_REQUIRED(_upOrderArrow, _downOrderArrow, _selectedItemTitle); }
ZORVAN_DESCRIBE(SuiteFilterBar) {
    ZORVAN_REQUIRED(_suiteItemView, _affixItemViews, _filterViewButton);
    ZORVAN_OPTIONAL(_suiteFilterView);
}

void SourceSuiteFilterBarOrderItem::SetPage(SourceSuiteFilterItemPage* page) {
    sourcePage = page;
    Refresh();
}

void SourceSuiteFilterBarOrderItem::Refresh() {
    const SourceSuiteFilterItem* item = sourcePage ? sourcePage->selectedItem : nullptr;
    GetNode().SetActive(item != nullptr);
    if (!item) return;
    for (Image* image : {_shadow, _icon}) Widgets::ShowSprite(image, item->GetIcon());
}

void AffixSuiteFilterBarOrderItem::SetPage(AffixSuiteFilterItemPage* page) {
    affixPage = page;
    Refresh();
}

void AffixSuiteFilterBarOrderItem::Refresh() {
    const AffixSuiteFilterItem* item = affixPage ? affixPage->selectedItem : nullptr;
    // Either an attribute or a fixed mode counts as sorting, so a page with no selected item but a
    // mode other than None still shows its title and arrow. If isSorting is true, affixPage can't
    // be null, and the lines below rely on this.
    const bool isSorting = item || (affixPage && affixPage->orderMode != AffixSuiteFilterItemPage::OrderMode::None);
    GetNode().SetActive(isSorting);
    if (!isSorting) return;
    // The attribute must come first: the filter view sets orderMode to None when an attribute is
    // selected, so the mode title would not describe it.
    _selectedItemTitle->SetText(item ? item->GetTitle() : affixPage->owner->GetModeTitleText(affixPage->orderMode));
    _downOrderArrow->SetActive(affixPage->downOrder);
    _upOrderArrow->SetActive(!affixPage->downOrder);
}

void SuiteFilterBar::Init() { _filterViewButton->onClick.AddListener(this, &SuiteFilterBar::OpenSuiteFilterView); }

void SuiteFilterBar::Init(SuiteFilterView& view, BagView& bag) {
    _suiteFilterView = &view;
    bagViewCom = &bag;
    Init();
    view.Init();
}

void SuiteFilterBar::ResetRoot() {
    suiteFilterCom->ResetRoot(true);
    RefreshBar();
}

void SuiteFilterBar::ResetRootWithoutHeader() {
    suiteFilterCom->ResetRoot(false);
    RefreshBar();
}

void SuiteFilterBar::RefreshRoot() {
    suiteFilterCom->RefreshRoot();
    RefreshBar();
}

void SuiteFilterBar::RefreshOrderItems() {
    _suiteItemView->SetPage(suiteFilterCom->GetSourcePage());
    int index = 0;
    for (const auto& view : _affixItemViews) view->SetPage(suiteFilterCom->GetAffixPage(index++));
}

void SuiteFilterBar::RefreshBar() {
    RefreshOrderItems();
    // The bag gets both values before RefreshItemRoot, so that its refresh doesn't run with the
    // old filter or order.
    bagViewCom->filterLeaf = suiteFilterCom->GetFilter();
    bagViewCom->comparerLeaf = suiteFilterCom->GetComparer();
    bagViewCom->RefreshItemRoot();
}

void SuiteFilterBar::OpenSuiteFilterView() {
    Widgets::PlayClick();
    // The bar must be set before the view opens, because the pages report each selection through
    // suiteFilterBarCom. SetSuiteFilter also refills the pages, so a reset made since the last
    // opening is shown.
    _suiteFilterView->suiteFilterBarCom = this;
    _suiteFilterView->SetSuiteFilter(suiteFilterCom);
    _suiteFilterView->Open();
}

} // namespace Zorvan::Game
