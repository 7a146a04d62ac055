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

/// Stands for one choice on a page of the filter view.
class SuiteFilterItemButtonBase : public Runtime::ToggleTransition {
    ZORVAN_CLASS(SuiteFilterItemButtonBase, Runtime::ToggleTransition)
public:
    const std::string& GetTitle() const;
    void SetTitle(std::string value);

protected:
    Ptr<Image> _icon;
    Ptr<AnyLabel> _text;
};

/// Selects an armor suite. The button for all suites has no item.
class SourceSuiteFilterItemButton : public SuiteFilterItemButtonBase {
    ZORVAN_CLASS(SourceSuiteFilterItemButton, SuiteFilterItemButtonBase)
public:
    SourceSuiteFilterItem* GetItem() const { return itemCom; }
    void SetItem(SourceSuiteFilterItem* item);
    void Refresh() override;

private:
    SourceSuiteFilterItem* itemCom = nullptr;
};

/// Selects an attribute by which armor is sorted. The fixed buttons, such as that for quality, have no item.
class AffixSuiteFilterItemButton : public SuiteFilterItemButtonBase {
    ZORVAN_CLASS(AffixSuiteFilterItemButton, SuiteFilterItemButtonBase)
public:
    AffixSuiteFilterItem* GetItem() const { return itemCom; }
    void SetItem(AffixSuiteFilterItem* item);
    void Refresh() override;

private:
    AffixSuiteFilterItem* itemCom = nullptr;
};

/// Shows one column of the filter view, with buttons of which one is on.
class SuiteFilterPageViewBase : public Runtime::Widget {
    ZORVAN_CLASS(SuiteFilterPageViewBase, Runtime::Widget)
public:
    virtual void Init(SuiteFilterView* filterView) { filterViewWidget = filterView; }
    /// Writes the button that is on into the filter, and lets the bag redraw.
    void ToggleSelected(bool isOn);

protected:
    Ptr<ToggleGroup> _toggleGroup; ///< Also the parent of the buttons.
    Ptr<AnyLabel> _selectedItemTitle;
    Ptr<SuiteFilterView> filterViewWidget;

    virtual void SelectItem(SuiteFilterItemButtonBase& button) {}
    /// Adds the button to the toggle group.
    void Join(SuiteFilterItemButtonBase& button);
    /// Switches the button on and all others off, without raising an event.
    void ShowChosen(SuiteFilterItemButtonBase& button);
};

/// Lets the player select an armor suite.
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

/// Lets the player select a key by which armor is sorted, and the direction.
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

    /// Returns the buttons in the order of the OrderMode values that they stand for.
    std::array<AffixSuiteFilterItemButton*, 4> GetFixedButtons() const;
};

/// Filters the armor bag by suite, and sorts it by up to three keys.
class SuiteFilterView : public Runtime::FloatingView {
    ZORVAN_CLASS(SuiteFilterView, Runtime::FloatingView)
public:
    Ptr<SuiteFilterBar> suiteFilterBarCom;

    void Init();
    void Refresh() override;

    /// Sets the filter that the player edits here, and redraws the view.
    void SetSuiteFilter(SuiteFilter* value);

private:
    Ptr<Button> _closeButton;
    Ptr<SourceSuiteFilterPageView> _suitePageView;
    std::vector<Ptr<AffixSuiteFilterPageView>> _affixPageViews;

    SuiteFilter* suiteFilterCom = nullptr;
};

} // namespace Zorvan::Game
