#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "tree/item/ItemComparer.h"
#include "tree/item/ItemFilter.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class CommonAttributeSourceAsset;
class SuiteFilter;
class SuiteSourceBranch;

/// Base class for the entries on a page of the filter.
class SuiteFilterItem : public PlainObject {
    ZORVAN_CLASS(SuiteFilterItem, PlainObject)
public:
    virtual std::string GetTitle() const { return {}; }
    virtual Sprite* GetIcon() const { return nullptr; }
};

/// An entry that makes the list show only one suite.
class SourceSuiteFilterItem : public SuiteFilterItem {
    ZORVAN_CLASS(SourceSuiteFilterItem, SuiteFilterItem)
public:
    Ptr<SuiteSourceBranch> sourceRoot;

    std::string GetTitle() const override;
    Sprite* GetIcon() const override;
};

/// An entry that the player selects to sort the list of items by an attribute.
class AffixSuiteFilterItem : public SuiteFilterItem {
    ZORVAN_CLASS(AffixSuiteFilterItem, SuiteFilterItem)
public:
    Ptr<CommonAttributeSourceAsset> attribute;

    std::string GetTitle() const override;
};

/// Base class for the pages of the armor list's filter. On each page the player can select one entry or none.
class SuiteFilterItemPage : public PlainObject {
    ZORVAN_CLASS(SuiteFilterItemPage, PlainObject)
public:
    SuiteFilter* owner = nullptr;
};

/// The page on which the player selects a suite. If none is selected, the list shows all suites.
class SourceSuiteFilterItemPage : public SuiteFilterItemPage {
    ZORVAN_CLASS(SourceSuiteFilterItemPage, SuiteFilterItemPage)
public:
    std::vector<SourceSuiteFilterItem*> items;
    SourceSuiteFilterItem* selectedItem = nullptr;

    void Clear() { selectedItem = nullptr; }
    ItemFilterLeaf* CreateItemFilter();
};

/// A page on which the player selects one value by which the list is sorted: the level, the quality, the potential or
/// an attribute. For an attribute, orderMode is None, and selectedItem contains the attribute.
class AffixSuiteFilterItemPage : public SuiteFilterItemPage {
    ZORVAN_CLASS(AffixSuiteFilterItemPage, SuiteFilterItemPage)
public:
    enum class OrderMode { None, Level, Quality, Potential };

    std::vector<AffixSuiteFilterItem*> items;
    AffixSuiteFilterItem* selectedItem = nullptr;
    int pageIndex = 0;
    OrderMode orderMode = OrderMode::None;
    /// If true, larger values come first.
    bool downOrder = true;

    void Clear();
    /// Creates the comparer for the player's selection. Returns null if nothing is selected.
    ItemComparerLeaf* CreateItemComparer();
};

/// The settings of the player's armor list: which suite it shows, and the three values by which it is sorted. If all
/// three values of two pieces are equal, the pieces are sorted by suite, then by the place where they are worn, and
/// last by potential.
class SuiteFilter : public PlainObject {
    ZORVAN_CLASS(SuiteFilter, PlainObject)
public:
    static constexpr int affixPageCount = 3;

    /// Creates a filter that belongs to `owner`. Copies only the titles. InitRoot must then create the pages.
    SuiteFilter* Clone(ObjectBase* owner) const;
    /// Creates the pages from the armor table.
    void InitRoot(FProbe* probe = nullptr);
    /// Creates the filter and the comparer again from the player's selections.
    void RefreshRoot();
    void RefreshFilter();
    void RefreshComparer();
    /// Resets the player's selections: all suites are shown, sorted by level and quality. If `hasHeader` is true, new
    /// items come first.
    void ResetRoot(bool hasHeader);
    void ResetFilter();
    void ResetComparer(bool hasHeader);
    // These functions add the three parts of the comparer. The first part puts new items at the top, the second sorts
    // by the player's selections, and the third sorts items that are still equal.
    void AddHeadComparers();
    void AddPageComparers();
    void AddTailComparers();

    UnionItemFilterLeaf* GetFilter() const { return cultivateItemFilter; }
    CompositeItemComparerLeaf* GetComparer() const { return cultivateItemComparer; }
    const std::string& GetAllFilterTitleText() const { return _allFilterTitle.GetText(); }
    const std::string& GetModeTitleText(AffixSuiteFilterItemPage::OrderMode mode) const {
        const CultureText* titles[] = {&_noneFilterTitle, &_levelFilterTitle, &_qualityFilterTitle,
                                       &_potentialFilterTitle};
        return titles[static_cast<int>(mode)]->GetText();
    }

    SourceSuiteFilterItemPage* GetSourcePage() const { return sourceSuiteFilterItemPage; }
    const std::vector<AffixSuiteFilterItemPage*>& GetAffixPages() const { return affixSuiteFilterPageList; }
    /// Returns the page with the given index, or null if there is none.
    AffixSuiteFilterItemPage* GetAffixPage(int id) const;

protected:
    void CopyTitlesTo(SuiteFilter& other) const;
    /// Fills the suite page with `suites`, and creates the sorting pages. Calls `makeAffixItems` for each sorting page,
    /// to create its entries.
    void InitPages(std::vector<SourceSuiteFilterItem*> suites,
                   const std::function<std::vector<AffixSuiteFilterItem*>()>& makeAffixItems);

private:
    UnionItemFilterLeaf* cultivateItemFilter = New<UnionItemFilterLeaf>();
    CompositeItemComparerLeaf* cultivateItemComparer = New<CompositeItemComparerLeaf>();
    CultureText _noneFilterTitle, _allFilterTitle, _levelFilterTitle, _qualityFilterTitle, _potentialFilterTitle;
    SourceSuiteFilterItemPage* sourceSuiteFilterItemPage = New<SourceSuiteFilterItemPage>();
    std::vector<AffixSuiteFilterItemPage*> affixSuiteFilterPageList;
};

} // namespace Zorvan::Game
