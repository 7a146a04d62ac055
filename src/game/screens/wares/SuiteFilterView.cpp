/*
 * Lets the player edit a SuiteFilter through pages of toggle buttons. SetSuiteFilter passes each
 * page of the filter to its page view, which destroys the buttons of the previous entries, adds
 * one button per entry and marks the stored selection. A click travels the other way:
 * ToggleSelected lets the page view write the selection into its page, then refreshes the bar,
 * which updates the bag. The page views hold plain pointers to the pages of the filter and change
 * them directly. Init must run before the first click, since it connects the buttons and gives
 * each page view the way back to the bar.
 */
#include "game/screens/wares/SuiteFilterView.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/SuiteFilter.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/SuiteFilterBar.h"
#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SuiteFilterItemButtonBase) {
    ZORVAN_REQUIRED(_text);
    ZORVAN_OPTIONAL(_icon);
}
ZORVAN_REGISTER(SourceSuiteFilterItemButton, AffixSuiteFilterItemButton);
ZORVAN_DESCRIBE(SuiteFilterPageViewBase) { ZORVAN_REQUIRED(_toggleGroup, _selectedItemTitle); }
ZORVAN_DESCRIBE(SourceSuiteFilterPageView) { ZORVAN_REQUIRED(_allItemButton, _itemButtonSource); }
ZORVAN_DESCRIBE(AffixSuiteFilterPageView) {
    ZORVAN_REQUIRED(_noneItemButton, _levelItemButton, _qualityItemButton, _potentialItemButton);
    ZORVAN_REQUIRED(_itemButtonAffix, _orderButton);
}
ZORVAN_DESCRIBE(SuiteFilterView) {
    ZORVAN_REQUIRED(_suitePageView, _affixPageViews);
    ZORVAN_OPTIONAL(_closeButton);
}

const std::string& SuiteFilterItemButtonBase::GetTitle() const { return _text->GetText(); }
void SuiteFilterItemButtonBase::SetTitle(std::string value) { _text->SetText(std::move(value)); }

void SourceSuiteFilterItemButton::SetItem(SourceSuiteFilterItem* item) {
    itemCom = item;
    Refresh();
}

void SourceSuiteFilterItemButton::Refresh() {
    // Buttons without an entry keep the title that their page view gave them.
    if (!itemCom) return;
    Widgets::ShowSprite(_icon, itemCom->GetIcon());
    SetTitle(itemCom->GetTitle());
}

void AffixSuiteFilterItemButton::SetItem(AffixSuiteFilterItem* item) {
    itemCom = item;
    Refresh();
}

void AffixSuiteFilterItemButton::Refresh() {
    if (itemCom) SetTitle(itemCom->GetTitle());
}

void SuiteFilterPageViewBase::Join(SuiteFilterItemButtonBase& button) {
    button.Init();
    button.GetToggle()->SetGroup(_toggleGroup);
    button.GetToggle()->onValueChanged.AddListener(this, &SuiteFilterPageViewBase::ToggleSelected);
}

void SuiteFilterPageViewBase::ShowChosen(SuiteFilterItemButtonBase& button) {
    // Notifying here would run ToggleSelected for a choice that is already stored, and so refresh
    // the bar and the bag while the page is still being filled.
    for (auto* each : _toggleGroup->GetNode().GetAllBelow<SuiteFilterItemButtonBase>())
        each->SetCheckedWithoutNotify(each == &button);
    _selectedItemTitle->SetText(button.GetTitle());
}

void SuiteFilterPageViewBase::ToggleSelected(bool isOn) {
    // Changing the selection turns one toggle off and another on, and both report it. Only the
    // report with isOn set is handled, so the choice is stored once and the bag is refreshed once.
    const Toggle* lit = isOn ? _toggleGroup->GetLit() : nullptr;
    if (!lit) return;
    Widgets::PlayClick();
    auto& button = *lit->Get<SuiteFilterItemButtonBase>();
    // The selection must be stored before the bar is refreshed at the end, because the bar and the
    // bag read it from the filter.
    SelectItem(button);
    _selectedItemTitle->SetText(button.GetTitle());
    filterViewWidget->suiteFilterBarCom->Refresh();
}

void SourceSuiteFilterPageView::Init(SuiteFilterView* filterView) {
    SuiteFilterPageViewBase::Init(filterView);
    Join(*_allItemButton);
}

void SourceSuiteFilterPageView::SetPage(SourceSuiteFilterItemPage* page) {
    sourcePage = page;
    Refresh();
}

void SourceSuiteFilterPageView::Refresh() {
    Node& list = _toggleGroup->GetNode();
    // Only buttons made for an entry have an item. This test removes those of the last refresh and
    // spares the permanent button for all suites.
    for (auto* button : list.GetAllBelow<SourceSuiteFilterItemButton>())
        if (button->GetItem()) button->GetNode().Destroy();
    if (!sourcePage) return;

    _allItemButton->SetTitle(sourcePage->owner->GetAllFilterTitleText());
    // The button for all suites is the fallback: it stays chosen if selectedItem is null or is not
    // among the items of the page.
    SourceSuiteFilterItemButton* chosen = _allItemButton;
    for (SourceSuiteFilterItem* item : sourcePage->items) {
        auto& button = Widgets::AddEntry(_itemButtonSource, &list);
        Join(button);
        button.SetItem(item);
        if (item == sourcePage->selectedItem) chosen = &button;
    }
    ShowChosen(*chosen);
}

void SourceSuiteFilterPageView::SelectItem(SuiteFilterItemButtonBase& button) {
    // The button for all suites has no item, so choosing it stores null, which also hides the
    // suite icon on the bar. The cast relies on this page joining only buttons of this type.
    sourcePage->selectedItem = static_cast<SourceSuiteFilterItemButton&>(button).GetItem();
}

std::array<AffixSuiteFilterItemButton*, 4> AffixSuiteFilterPageView::GetFixedButtons() const {
    // The position in this array is used as the number of an OrderMode, in both directions. A new
    // mode or a different order must be changed here and in the enum together.
    return {&*_noneItemButton, &*_levelItemButton, &*_qualityItemButton, &*_potentialItemButton};
}

void AffixSuiteFilterPageView::Init(SuiteFilterView* filterView) {
    SuiteFilterPageViewBase::Init(filterView);
    for (auto* button : GetFixedButtons()) Join(*button);
    _orderButton->Init();
    _orderButton->GetToggle()->onValueChanged.AddListener(this, &AffixSuiteFilterPageView::OrderSelected);
}

void AffixSuiteFilterPageView::SetPage(AffixSuiteFilterItemPage* page) {
    affixPage = page;
    Refresh();
}

void AffixSuiteFilterPageView::Refresh() {
    Node& list = _toggleGroup->GetNode();
    // The fixed buttons have no item and survive; the attribute buttons are rebuilt below.
    for (auto* button : list.GetAllBelow<AffixSuiteFilterItemButton>())
        if (button->GetItem()) button->GetNode().Destroy();
    if (!affixPage) return;

    const auto fixed = GetFixedButtons();
    for (std::size_t mode = 0; mode < fixed.size(); ++mode)
        fixed[mode]->SetTitle(affixPage->owner->GetModeTitleText(AffixSuiteFilterItemPage::OrderMode(mode)));
    // orderMode is used as an index without a check, so it must lie between 0 and 3. With an
    // attribute selected it is None, and the loop below replaces this first choice by the button
    // of that attribute.
    AffixSuiteFilterItemButton* chosen = fixed[static_cast<std::size_t>(affixPage->orderMode)];
    for (AffixSuiteFilterItem* item : affixPage->items) {
        auto& button = Widgets::AddEntry(_itemButtonAffix, &list);
        Join(button);
        button.SetItem(item);
        if (item == affixPage->selectedItem) chosen = &button;
    }
    ShowChosen(*chosen);
    // The toggle is on for ascending order, while the page stores the opposite, downOrder. With
    // downOrder true, the toggle is therefore off.
    _orderButton->SetCheckedWithoutNotify(!affixPage->downOrder);
}

void AffixSuiteFilterPageView::SelectItem(SuiteFilterItemButtonBase& button) {
    using OrderMode = AffixSuiteFilterItemPage::OrderMode;
    const auto fixed = GetFixedButtons();
    const auto found = std::ranges::find(fixed, &button);
    // A fixed button gives its index as the mode and a null item: the quality button is at index
    // 2, so the mode becomes OrderMode(2). An attribute button is not found, so the mode becomes
    // None and its item is stored. A choice thus never leaves both a mode and an attribute set.
    affixPage->orderMode = found == fixed.end() ? OrderMode::None : OrderMode(found - fixed.begin());
    affixPage->selectedItem = static_cast<AffixSuiteFilterItemButton&>(button).GetItem();
}

void AffixSuiteFilterPageView::OrderSelected(bool isAscending) {
    Widgets::PlayClick();
    // Only the direction changes; the chosen value stays as it is. The bar's refresh then passes a
    // comparer for the new direction to the bag.
    affixPage->downOrder = !isAscending;
    filterViewWidget->suiteFilterBarCom->Refresh();
}

void SuiteFilterView::Init() {
    if (_closeButton) _closeButton->onClick.AddListener(this, &SuiteFilterView::Close);
    _suitePageView->Init(this);
    for (const auto& view : _affixPageViews) view->Init(this);
}

void SuiteFilterView::SetSuiteFilter(SuiteFilter* value) {
    // Refreshes even if the filter is the same object as before, because its pages may have
    // changed in the meantime.
    suiteFilterCom = value;
    Refresh();
}

void SuiteFilterView::Refresh() {
    if (!suiteFilterCom) return;
    _suitePageView->SetPage(suiteFilterCom->GetSourcePage());
    int index = 0;
    // Page views and pages are matched by position, as on the bar, so the first page view edits
    // the value that the first item on the bar shows.
    for (const auto& view : _affixPageViews) view->SetPage(suiteFilterCom->GetAffixPage(index++));
}

} // namespace Zorvan::Game
