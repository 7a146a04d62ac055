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

/// The base of the entries that a page of the filter offers.
class SuiteFilterItem : public PlainObject {
    ZORVAN_CLASS(SuiteFilterItem, PlainObject)
public:
    virtual std::string GetTitle() const { return {}; }
    virtual Sprite* GetIcon() const { return nullptr; }
};

/// An entry that lets the list show a single suite.
class SourceSuiteFilterItem : public SuiteFilterItem {
    ZORVAN_CLASS(SourceSuiteFilterItem, SuiteFilterItem)
public:
    Ptr<SuiteSourceBranch> sourceRoot;

    std::string GetTitle() const override;
    Sprite* GetIcon() const override;
};

/// An entry that sorts the list by an attribute.
class AffixSuiteFilterItem : public SuiteFilterItem {
    ZORVAN_CLASS(AffixSuiteFilterItem, SuiteFilterItem)
public:
    Ptr<CommonAttributeSourceAsset> attribute;

    std::string GetTitle() const override;
};

/// The base of the filter's pages. On each page the player selects one entry or none.
class SuiteFilterItemPage : public PlainObject {
    ZORVAN_CLASS(SuiteFilterItemPage, PlainObject)
public:
    SuiteFilter* owner = nullptr;
};

/// The page on which the player selects the suite to show. All suites are shown while none is selected.
class SourceSuiteFilterItemPage : public SuiteFilterItemPage {
    ZORVAN_CLASS(SourceSuiteFilterItemPage, SuiteFilterItemPage)
public:
    std::vector<SourceSuiteFilterItem*> items;
    SourceSuiteFilterItem* selectedItem = nullptr;

    void Clear() { selectedItem = nullptr; }
    ItemFilterLeaf* CreateItemFilter();
};

/// A page on which the player selects a key to sort by: an order mode or, while that is None, an attribute.
class AffixSuiteFilterItemPage : public SuiteFilterItemPage {
    ZORVAN_CLASS(AffixSuiteFilterItemPage, SuiteFilterItemPage)
public:
    enum class OrderMode { None, Level, Quality, Potential };

    std::vector<AffixSuiteFilterItem*> items;
    AffixSuiteFilterItem* selectedItem = nullptr;
    int pageIndex = 0;
    OrderMode orderMode = OrderMode::None;
    /// Whether the larger value comes first.
    bool downOrder = true;

    void Clear();
    /// Creates the comparer for the selected key. Returns null when there is none.
    ItemComparerLeaf* CreateItemComparer();
};

/// The settings of the player's armor list: which suite it shows, and by which three keys it is sorted. The filter and
/// the comparer for the list are built from them. Equal items are sorted by their suite, then by where they are worn,
/// and last by their potential.
class SuiteFilter : public PlainObject {
    ZORVAN_CLASS(SuiteFilter, PlainObject)
public:
    static constexpr int affixPageCount = 3;

    /// Returns a new filter with the same titles, which belongs to the given object. The caller has to initialise it.
    SuiteFilter* Clone(ObjectBase* owner) const;
    /// Creates the pages from the armor table.
    void InitRoot(FProbe* probe = nullptr);
    /// Builds the filter and the comparer anew from what is selected on the pages.
    void RefreshRoot();
    void RefreshFilter();
    void RefreshComparer();
    /// Shows all suites again, sorted by level and quality. With a header new items come first.
    void ResetRoot(bool hasHeader);
    void ResetFilter();
    void ResetComparer(bool hasHeader);
    // The comparer is put together from these three parts.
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
    /// Returns a page of keys, and null for an index outside the list.
    AffixSuiteFilterItemPage* GetAffixPage(int id) const;

protected:
    void CopyTitlesTo(SuiteFilter& other) const;
    /// Fills the page of suites, and creates the pages of keys. The callback creates the entries of one such page.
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
