#pragma once

#include <vector>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Image;
} // namespace Zorvan

namespace Zorvan::Game {

class AffixSuiteFilterItemPage;
class BagView;
class SourceSuiteFilterItemPage;
class SuiteFilter;
class SuiteFilterView;

/// The icon of the suite to which the armor bag is narrowed; hidden while it shows all.
class SourceSuiteFilterBarOrderItem : public Runtime::Widget {
    ZORVAN_CLASS(SourceSuiteFilterBarOrderItem, Runtime::Widget)
public:
    void SetPage(SourceSuiteFilterItemPage* page);
    void Refresh() override;

private:
    Ptr<Image> _shadow, _icon;
    SourceSuiteFilterItemPage* sourcePage = nullptr;
};

/// One key by which the armor bag is sorted, and its direction; hidden while its page sorts by nothing.
class AffixSuiteFilterBarOrderItem : public Runtime::Widget {
    ZORVAN_CLASS(AffixSuiteFilterBarOrderItem, Runtime::Widget)
public:
    void SetPage(AffixSuiteFilterItemPage* page);
    void Refresh() override;

private:
    Ptr<Node> _upOrderArrow, _downOrderArrow;
    Ptr<AnyLabel> _selectedItemTitle;
    AffixSuiteFilterItemPage* affixPage = nullptr;
};

/// The strip above an armor bag. It shows how the bag is narrowed and sorted, hands that to the bag, and opens the view
/// in which it is chosen.
class SuiteFilterBar : public Runtime::Widget {
    ZORVAN_CLASS(SuiteFilterBar, Runtime::Widget)
public:
    void Init();
    /// Links it to its view and its bag, and initialises both itself and the view.
    void Init(SuiteFilterView& view, BagView& bag);

    /// Back to all suites by level and quality, with and without the new pieces first.
    void ResetRoot();
    void ResetRootWithoutHeader();
    /// After a choice was made in the view.
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OpenSuiteFilterView();

    /// Belongs to the inventory window of the same scene.
    SuiteFilter* suiteFilterCom = nullptr;
    Ptr<SuiteFilterView> _suiteFilterView;
    Ptr<BagView> bagViewCom;

protected:
    Ptr<SourceSuiteFilterBarOrderItem> _suiteItemView;
    /// One for each page of the filter.
    std::vector<Ptr<AffixSuiteFilterBarOrderItem>> _affixItemViews;
    Ptr<Button> _filterViewButton;

    void RefreshBar();
    void RefreshOrderItems();
};

} // namespace Zorvan::Game
