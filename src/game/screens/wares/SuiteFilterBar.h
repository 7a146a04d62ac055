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

/// Shows the icon of the suite to which the armor bag is narrowed. It is hidden while the bag shows all suites.
class SourceSuiteFilterBarOrderItem : public Runtime::Widget {
    ZORVAN_CLASS(SourceSuiteFilterBarOrderItem, Runtime::Widget)
public:
    void SetPage(SourceSuiteFilterItemPage* page);
    void Refresh() override;

private:
    Ptr<Image> _shadow, _icon;
    SourceSuiteFilterItemPage* sourcePage = nullptr;
};

/// Shows one key by which the armor bag is sorted, and the direction. It is hidden while there is no such key.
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

/// Shows above an armor bag how that is filtered and sorted, hands both on to the bag, and opens the view in which the
/// player chooses them.
class SuiteFilterBar : public Runtime::Widget {
    ZORVAN_CLASS(SuiteFilterBar, Runtime::Widget)
public:
    SuiteFilter* suiteFilterCom = nullptr; ///< Belongs to the inventory window of the same scene.
    Ptr<SuiteFilterView> _suiteFilterView;
    Ptr<BagView> bagViewCom;

    void Init();
    /// Links the bar with its view and its bag, and initializes bar and view.
    void Init(SuiteFilterView& view, BagView& bag);

    /// These show all suites again, sorted by level and quality. The first also lists new pieces before all others.
    void ResetRoot();
    void ResetRootWithoutHeader();
    /// Runs after a choice was made in the view.
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OpenSuiteFilterView();

protected:
    Ptr<SourceSuiteFilterBarOrderItem> _suiteItemView;
    std::vector<Ptr<AffixSuiteFilterBarOrderItem>> _affixItemViews; ///< One for each page of the filter.
    Ptr<Button> _filterViewButton;

    void RefreshBar();
    void RefreshOrderItems();
};

} // namespace Zorvan::Game
