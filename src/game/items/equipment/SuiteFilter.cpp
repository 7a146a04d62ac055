/*
 * Turns the selections on the filter's pages into one item filter and one combined comparer for
 * the armor list. InitRoot creates the pages and leaves the filter and the comparer empty, so a
 * reset or a refresh has to follow. The selections are stored only in the pages. A change to a
 * page therefore has no effect until RefreshRoot, or the refresh method for that part, builds the
 * result again.
 */
#include "game/items/equipment/SuiteFilter.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/cultivation/CultivateItemComparer.h"
#include "game/cultivation/CultivateItemFilter.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/Suite.h"
#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SuiteFilter, _noneFilterTitle, _allFilterTitle, _levelFilterTitle, _qualityFilterTitle,
              _potentialFilterTitle);

std::string SourceSuiteFilterItem::GetTitle() const { return sourceRoot->GetDescription()->_title.GetText(); }
Sprite* SourceSuiteFilterItem::GetIcon() const { return sourceRoot->GetDescription()->_icon; }

std::string AffixSuiteFilterItem::GetTitle() const { return attribute->_description._title.GetText(); }

// With no suite selected, the filter's list of suites stays empty, which means that all suites are
// shown.
ItemFilterLeaf* SourceSuiteFilterItemPage::CreateItemFilter() {
    auto* filter = NewOwned<SuiteItemFilterLeaf>(this);
    if (selectedItem) filter->suites.push_back(selectedItem->sourceRoot);
    return filter;
}

// Leaves orderMode as it is. ResetComparer sets it right after this call.
void AffixSuiteFilterItemPage::Clear() {
    selectedItem = nullptr;
    downOrder = true;
}

// The order mode takes precedence over the selected entry, so an attribute is used only while
// orderMode is None.
ItemComparerLeaf* AffixSuiteFilterItemPage::CreateItemComparer() {
    ItemComparerLeaf* comparer = nullptr;
    if (orderMode == OrderMode::Potential) {
        comparer = NewOwned<ArmorPotentialItemComparerLeaf>(this);
    } else if (orderMode == OrderMode::Quality) {
        comparer = NewOwned<QualityItemComparerLeaf>(this);
    } else if (orderMode == OrderMode::Level) {
        comparer = NewOwned<EquipLevelItemComparerLeaf>(this);
    } else if (selectedItem) {
        auto* byAttribute = NewOwned<CultivateAttributeItemComparerLeaf>(this);
        byAttribute->symbol = selectedItem->attribute->_symbol;
        comparer = byAttribute;
    }
    // One flag sets the direction for all modes. The comparer is still null here if the mode is
    // None and no attribute is selected.
    if (comparer) comparer->invertFlag = downOrder;
    return comparer;
}

// The clone has no sorting pages and shares no selections with this filter.
SuiteFilter* SuiteFilter::Clone(ObjectBase* owner) const {
    auto* clone = NewOwned<SuiteFilter>(owner);
    CopyTitlesTo(*clone);
    return clone;
}

void SuiteFilter::CopyTitlesTo(SuiteFilter& other) const {
    other._noneFilterTitle = _noneFilterTitle;
    other._allFilterTitle = _allFilterTitle;
    other._levelFilterTitle = _levelFilterTitle;
    other._qualityFilterTitle = _qualityFilterTitle;
    other._potentialFilterTitle = _potentialFilterTitle;
}

void SuiteFilter::InitRoot(FProbe*) {
    const ArmorTableAsset* table = ArmorTableAsset::Get();
    ResetFilter();
    cultivateItemComparer->Clear();
    std::vector<SourceSuiteFilterItem*> suites;
    for (const Ptr<SuiteChunk>& suite : table->GetSuites())
        suites.emplace_back(NewOwned<SourceSuiteFilterItem>(this))->sourceRoot = suite->GetSource();
    // The lambda captures local variables by reference. This works because InitPages calls it
    // before it returns and does not store it.
    InitPages(std::move(suites), [&] {
        std::vector<AffixSuiteFilterItem*> items;
        for (CommonAttributeSourceAsset* attribute : table->GetArmorAttributes())
            items.emplace_back(NewOwned<AffixSuiteFilterItem>(this))->attribute = attribute;
        return items;
    });
}

void SuiteFilter::InitPages(std::vector<SourceSuiteFilterItem*> suites,
                            const std::function<std::vector<AffixSuiteFilterItem*>()>& makeAffixItems) {
    sourceSuiteFilterItemPage->owner = this;
    sourceSuiteFilterItemPage->items = std::move(suites);

    affixSuiteFilterPageList.clear();
    for (int index = 0; index < affixPageCount; ++index) {
        auto* page = NewOwned<AffixSuiteFilterItemPage>(this);
        page->owner = this;
        page->pageIndex = index;
        // Each page gets its own entries, so a selection on one page never points to an entry of
        // another. With 10 attributes, the three pages hold 30 entries in total.
        page->items = makeAffixItems();
        affixSuiteFilterPageList.push_back(page);
    }
}

void SuiteFilter::RefreshRoot() {
    RefreshFilter();
    RefreshComparer();
}

void SuiteFilter::RefreshFilter() {
    cultivateItemFilter->Clear();
    cultivateItemFilter->AddFilter(sourceSuiteFilterItemPage->CreateItemFilter());
}

// Adds no head part. After a reset that puts new items first, the next refresh therefore sorts
// them like all others.
void SuiteFilter::RefreshComparer() {
    cultivateItemComparer->Clear();
    AddPageComparers();
    AddTailComparers();
}

void SuiteFilter::ResetRoot(bool hasHeader) {
    ResetFilter();
    ResetComparer(hasHeader);
}

void SuiteFilter::ResetFilter() {
    sourceSuiteFilterItemPage->Clear();
    cultivateItemFilter->Clear();
}

void SuiteFilter::ResetComparer(bool hasHeader) {
    using Mode = AffixSuiteFilterItemPage::OrderMode;
    // Page 0 sorts by level and page 1 by quality. Page 2 has neither a mode nor an attribute
    // after the reset, so it adds no comparer.
    constexpr std::array<Mode, affixPageCount> usualModes = {Mode::Level, Mode::Quality, Mode::None};
    for (AffixSuiteFilterItemPage* page : affixSuiteFilterPageList) {
        page->Clear();
        page->orderMode = CollectionExtention::Get(usualModes, page->pageIndex);
    }
    // The comparers are created only now, because they take their mode and direction from the
    // pages that were just reset. The order of the calls below sets the priority: new items, then
    // the pages, then the tie-breakers.
    cultivateItemComparer->Clear();
    if (hasHeader) AddHeadComparers();
    AddPageComparers();
    AddTailComparers();
}

void SuiteFilter::AddHeadComparers() {
    auto* newFirst = NewOwned<NewCultivateItemComparerLeaf>(this);
    newFirst->invertFlag = true;
    cultivateItemComparer->AddComparer(newFirst);
}

// Pages are added by index, so an earlier page outranks a later one. A page without a selection is
// skipped.
void SuiteFilter::AddPageComparers() {
    for (AffixSuiteFilterItemPage* page : affixSuiteFilterPageList)
        if (ItemComparerLeaf* comparer = page->CreateItemComparer()) cultivateItemComparer->AddComparer(comparer);
}

// These comparers do not depend on the pages, so pieces that are equal in all selected values
// still get a fixed order. The last one is inverted to put the larger potential first.
void SuiteFilter::AddTailComparers() {
    cultivateItemComparer->AddComparer(NewOwned<SuiteItemComparerLeaf>(this));
    cultivateItemComparer->AddComparer(NewOwned<ArmorCategoryItemComparerLeaf>(this));
    auto* largerFirst = NewOwned<ArmorPotentialItemComparerLeaf>(this);
    largerFirst->invertFlag = true;
    cultivateItemComparer->AddComparer(largerFirst);
}

AffixSuiteFilterItemPage* SuiteFilter::GetAffixPage(int id) const {
    return CollectionExtention::Get(affixSuiteFilterPageList, id);
}

} // namespace Zorvan::Game
