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

class AffixSuiteFilterItemPage;
class CommonAttributeSourceAsset;
class SourceSuiteFilterItemPage;
class SuiteFilter;
class SuiteSourceBranch;

/// An entry that the player can select on a page of the filter.
class SuiteFilterItem : public PlainObject {
    ZORVAN_CLASS(SuiteFilterItem, PlainObject)
public:
    virtual std::string GetTitle() const { return {}; }
    virtual Sprite* GetIcon() const { return nullptr; }
};

/// One suite to filter by.
class SourceSuiteFilterItem : public SuiteFilterItem {
    ZORVAN_CLASS(SourceSuiteFilterItem, SuiteFilterItem)
public:
    std::string GetTitle() const override;
    Sprite* GetIcon() const override;
    Ptr<SuiteSourceBranch> sourceRoot;
    SourceSuiteFilterItemPage* page = nullptr;
};

/// One attribute to sort by.
class AffixSuiteFilterItem : public SuiteFilterItem {
    ZORVAN_CLASS(AffixSuiteFilterItem, SuiteFilterItem)
public:
    std::string GetTitle() const override;
    int GetPageIndex() const;
    /// The direction of its page.
    bool IsUpOrder() const;
    CommonAttributeSourceAsset* GetAttribute() const { return attribute; }
    void SetAttribute(CommonAttributeSourceAsset* value) { attribute = value; }
    AffixSuiteFilterItemPage* page = nullptr;

private:
    Ptr<CommonAttributeSourceAsset> attribute;
};

/// One choice that the filter offers.
class SuiteFilterItemPage : public PlainObject {
    ZORVAN_CLASS(SuiteFilterItemPage, PlainObject)
public:
    SuiteFilter* owner = nullptr;
};

/// The choice of a suite: one, or all when none is selected.
class SourceSuiteFilterItemPage : public SuiteFilterItemPage {
    ZORVAN_CLASS(SourceSuiteFilterItemPage, SuiteFilterItemPage)
public:
    void Clear() { selectedItem = nullptr; }
    ItemFilterLeaf* CreateItemFilter();
    std::vector<SourceSuiteFilterItem*>& GetItems() { return items; }
    SourceSuiteFilterItem* selectedItem = nullptr;

private:
    std::vector<SourceSuiteFilterItem*> items;
};

/// The choice of one key to sort by: its mode, or in mode None the selected attribute.
class AffixSuiteFilterItemPage : public SuiteFilterItemPage {
    ZORVAN_CLASS(AffixSuiteFilterItemPage, SuiteFilterItemPage)
public:
    enum class OrderMode { None, Level, Quality, Potential };

    void Clear();
    /// None when nothing is chosen.
    ItemComparerLeaf* CreateItemComparer();
    std::vector<AffixSuiteFilterItem*>& GetItems() { return items; }
    AffixSuiteFilterItem* selectedItem = nullptr;
    int pageIndex = 0;
    OrderMode orderMode = OrderMode::None;
    /// The larger comes first.
    bool downOrder = true;

private:
    std::vector<AffixSuiteFilterItem*> items;
};

/// What the player has chosen in the armor list: a suite to show and three keys to sort by. From that it builds a
/// filter and a comparer, in which ties go by suite, by category, and last by potential.
class SuiteFilter : public PlainObject {
    ZORVAN_CLASS(SuiteFilter, PlainObject)
public:
    static constexpr int affixPageCount = 3;

    /// A new filter with the same titles, to be initialised; it belongs to the given object.
    SuiteFilter* Clone(ObjectBase* owner) const;
    /// Makes its pages from the armor table.
    void InitRoot(FProbe* probe = nullptr);
    /// Let filter and comparer follow the pages.
    void RefreshRoot();
    void RefreshFilter();
    void RefreshComparer();
    /// Back to all suites, by level and quality; with a header new items come first.
    void ResetRoot(bool hasHeader);
    void ResetFilter();
    void ResetComparer(bool hasHeader);
    void AddHeadComparers();
    void AddPageComparers();
    void AddTailComparers();

    UnionItemFilterLeaf* GetFilter() const { return cultivateItemFilter; }
    CompositeItemComparerLeaf* GetComparer() const { return cultivateItemComparer; }
    const std::string& GetNoneFilterTitleText() const { return _noneFilterTitle.GetText(); }
    const std::string& GetAllFilterTitleText() const { return _allFilterTitle.GetText(); }
    const std::string& GetLevelFilterTitleText() const { return _levelFilterTitle.GetText(); }
    const std::string& GetQualityFilterTitleText() const { return _qualityFilterTitle.GetText(); }
    const std::string& GetPotentialFilterTitleText() const { return _potentialFilterTitle.GetText(); }
    const std::string& GetModeTitleText(AffixSuiteFilterItemPage::OrderMode mode) const {
        const CultureText* titles[] = {&_noneFilterTitle, &_levelFilterTitle, &_qualityFilterTitle,
                                       &_potentialFilterTitle};
        return titles[static_cast<int>(mode)]->GetText();
    }

    SourceSuiteFilterItemPage* GetSourcePage() const { return sourceSuiteFilterItemPage; }
    const std::vector<AffixSuiteFilterItemPage*>& GetAffixPages() const { return affixSuiteFilterPageList; }
    /// None for an index outside the list.
    AffixSuiteFilterItemPage* GetAffixPage(int id) const;

protected:
    void CopyTitlesTo(SuiteFilter& other) const;
    /// Fills the suite page, and makes the pages of keys. The callback makes the entries of one such page.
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
