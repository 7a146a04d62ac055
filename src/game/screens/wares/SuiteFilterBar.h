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

/// Shows the icon of the suite that is selected as a filter for the armor bag. Hidden if the bag shows all suites.
class SourceSuiteFilterBarOrderItem : public Runtime::Widget {
    ZORVAN_CLASS(SourceSuiteFilterBarOrderItem, Runtime::Widget)
public:
    void SetPage(SourceSuiteFilterItemPage* page);
    void Refresh() override;

private:
    Ptr<Image> _shadow, _icon;
    SourceSuiteFilterItemPage* sourcePage = nullptr;
};

/// Shows a value by which the armor bag is sorted, and an arrow for ascending or descending order. Hidden if no value
/// is set.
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

/// A bar above an armor bag that shows how the bag is filtered and sorted. It also sets the filter and the comparer of
/// the bag, and opens the view in which the player chooses them.
class SuiteFilterBar : public Runtime::Widget {
    ZORVAN_CLASS(SuiteFilterBar, Runtime::Widget)
public:
    /// The filter that the bar shows. It belongs to the inventory window of the same scene.
    SuiteFilter* suiteFilterCom = nullptr;
    Ptr<SuiteFilterView> _suiteFilterView;
    Ptr<BagView> bagViewCom;

    void Init();
    /// Connects the bar with its view and its bag, and initialises the bar and the view.
    void Init(SuiteFilterView& view, BagView& bag);

    /// Resets the filter: the bag shows all suites, sorted by level and then by quality. New pieces come before all
    /// others.
    void ResetRoot();
    /// Resets the filter like ResetRoot, but does not move new pieces to the front.
    void ResetRootWithoutHeader();
    /// Called after the player has changed the filter. Refreshes the bar and the bag.
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OpenSuiteFilterView();

protected:
    Ptr<SourceSuiteFilterBarOrderItem> _suiteItemView;
    /// One view for each value by which the bag is sorted.
    std::vector<Ptr<AffixSuiteFilterBarOrderItem>> _affixItemViews;
    Ptr<Button> _filterViewButton;

    void RefreshBar();
    void RefreshOrderItems();
};

} // namespace Zorvan::Game
