#pragma once

#include <array>
#include <string>
#include <vector>

#include "framework/widgets/FloatingView.h"
#include "framework/widgets/ToggleTransition.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Image;
class ToggleGroup;
} // namespace Zorvan

namespace Zorvan::Game {

class AffixSuiteFilterItem;
class AffixSuiteFilterItemPage;
class SourceSuiteFilterItem;
class SourceSuiteFilterItemPage;
class SuiteFilter;
class SuiteFilterBar;
class SuiteFilterView;

/// Base class for the buttons on a page of the filter view. Each button represents one entry.
class SuiteFilterItemButtonBase : public Runtime::ToggleTransition {
    ZORVAN_CLASS(SuiteFilterItemButtonBase, Runtime::ToggleTransition)
public:
    const std::string& GetTitle() const;
    void SetTitle(std::string value);

protected:
    Ptr<Image> _icon;
    Ptr<AnyLabel> _text;
};

/// A button that filters the armor bag by one suite. For the button that shows all suites, GetItem returns null.
class SourceSuiteFilterItemButton : public SuiteFilterItemButtonBase {
    ZORVAN_CLASS(SourceSuiteFilterItemButton, SuiteFilterItemButtonBase)
public:
    SourceSuiteFilterItem* GetItem() const { return itemCom; }
    void SetItem(SourceSuiteFilterItem* item);
    void Refresh() override;

private:
    SourceSuiteFilterItem* itemCom = nullptr;
};

/// A button that sorts the armor bag by an attribute. For the buttons that are always present, such as the button for
/// quality, GetItem returns null.
class AffixSuiteFilterItemButton : public SuiteFilterItemButtonBase {
    ZORVAN_CLASS(AffixSuiteFilterItemButton, SuiteFilterItemButtonBase)
public:
    AffixSuiteFilterItem* GetItem() const { return itemCom; }
    void SetItem(AffixSuiteFilterItem* item);
    void Refresh() override;

private:
    AffixSuiteFilterItem* itemCom = nullptr;
};

/// Base class for the pages of the filter view. A page is a column of buttons, of which one is selected.
class SuiteFilterPageViewBase : public Runtime::Widget {
    ZORVAN_CLASS(SuiteFilterPageViewBase, Runtime::Widget)
public:
    virtual void Init(SuiteFilterView* filterView) { filterViewWidget = filterView; }
    /// Called when a button is selected. Stores the selection in the filter and refreshes the bag.
    void ToggleSelected(bool isOn);

protected:
    Ptr<ToggleGroup> _toggleGroup; ///< The group of all buttons on the page. It is also their parent.
    Ptr<AnyLabel> _selectedItemTitle;
    Ptr<SuiteFilterView> filterViewWidget;

    virtual void SelectItem(SuiteFilterItemButtonBase& button) {}
    /// Adds the button to the toggle group.
    void Join(SuiteFilterItemButtonBase& button);
    /// Selects the button and deselects all others, without raising events.
    void ShowChosen(SuiteFilterItemButtonBase& button);
};

/// The page where the player selects an armor suite.
class SourceSuiteFilterPageView : public SuiteFilterPageViewBase {
    ZORVAN_CLASS(SourceSuiteFilterPageView, SuiteFilterPageViewBase)
public:
    void Init(SuiteFilterView* filterView) override;
    void SetPage(SourceSuiteFilterItemPage* page);
    void Refresh() override;

protected:
    void SelectItem(SuiteFilterItemButtonBase& button) override;

private:
    Ptr<SourceSuiteFilterItemButton> _allItemButton, _itemButtonSource;
    SourceSuiteFilterItemPage* sourcePage = nullptr;
};

/// A page where the player selects how armor is sorted: by which value, and in ascending or descending order.
class AffixSuiteFilterPageView : public SuiteFilterPageViewBase {
    ZORVAN_CLASS(AffixSuiteFilterPageView, SuiteFilterPageViewBase)
public:
    void Init(SuiteFilterView* filterView) override;
    void SetPage(AffixSuiteFilterItemPage* page);
    void Refresh() override;
    void OrderSelected(bool isAscending);

protected:
    void SelectItem(SuiteFilterItemButtonBase& button) override;

private:
    Ptr<AffixSuiteFilterItemButton> _noneItemButton, _levelItemButton, _qualityItemButton, _potentialItemButton;
    Ptr<AffixSuiteFilterItemButton> _itemButtonAffix;
    Ptr<Runtime::ToggleTransition> _orderButton;
    AffixSuiteFilterItemPage* affixPage = nullptr;

    /// Returns the buttons that are always present, in the order of the values of OrderMode.
    std::array<AffixSuiteFilterItemButton*, 4> GetFixedButtons() const;
};

/// The view where the player filters the armor bag by suite, and sorts it by up to three values.
class SuiteFilterView : public Runtime::FloatingView {
    ZORVAN_CLASS(SuiteFilterView, Runtime::FloatingView)
public:
    Ptr<SuiteFilterBar> suiteFilterBarCom;

    void Init();
    void Refresh() override;

    /// Sets the filter that the player changes in this view, and refreshes the view.
    void SetSuiteFilter(SuiteFilter* value);

private:
    Ptr<Button> _closeButton;
    Ptr<SourceSuiteFilterPageView> _suitePageView;
    std::vector<Ptr<AffixSuiteFilterPageView>> _affixPageViews;

    SuiteFilter* suiteFilterCom = nullptr;
};

} // namespace Zorvan::Game
