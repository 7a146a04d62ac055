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

/// One choice on a page of the filter view.
class SuiteFilterItemButtonBase : public Runtime::ToggleTransition {
    ZORVAN_CLASS(SuiteFilterItemButtonBase, Runtime::ToggleTransition)
public:
    const std::string& GetTitle() const;
    void SetTitle(std::string value);

protected:
    Ptr<Image> _icon;
    Ptr<AnyLabel> _text;
};

/// Chooses a suite; the button for all suites has no item.
class SourceSuiteFilterItemButton : public SuiteFilterItemButtonBase {
    ZORVAN_CLASS(SourceSuiteFilterItemButton, SuiteFilterItemButtonBase)
public:
    SourceSuiteFilterItem* GetItem() const { return itemCom; }
    void SetItem(SourceSuiteFilterItem* item);
    void Refresh() override;

private:
    SourceSuiteFilterItem* itemCom = nullptr;
};

/// Chooses an attribute to sort by; the fixed buttons have no item.
class AffixSuiteFilterItemButton : public SuiteFilterItemButtonBase {
    ZORVAN_CLASS(AffixSuiteFilterItemButton, SuiteFilterItemButtonBase)
public:
    AffixSuiteFilterItem* GetItem() const { return itemCom; }
    void SetItem(AffixSuiteFilterItem* item);
    void Refresh() override;

private:
    AffixSuiteFilterItem* itemCom = nullptr;
};

/// A column of the filter view: buttons of which one is on.
class SuiteFilterPageViewBase : public Runtime::Widget {
    ZORVAN_CLASS(SuiteFilterPageViewBase, Runtime::Widget)
public:
    virtual void Init(SuiteFilterView* filterView) { filterViewWidget = filterView; }
    /// Writes the button that is on into the filter and has the bag redrawn.
    void ToggleSelected(bool isOn);

protected:
    /// Also the parent of the buttons.
    Ptr<ToggleGroup> _toggleGroup;
    Ptr<AnyLabel> _selectedItemTitle;
    Ptr<SuiteFilterView> filterViewWidget;

    virtual void SelectItem(SuiteFilterItemButtonBase& button) {}
    /// Makes the button one of the group.
    void Join(SuiteFilterItemButtonBase& button);
    /// Switches this button on and all others off, without choosing anything.
    void ShowChosen(SuiteFilterItemButtonBase& button);
};

/// The column in which a suite is chosen.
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

/// A column in which a key to sort by is chosen, and its direction.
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

    /// In the order of the modes that they stand for.
    std::array<AffixSuiteFilterItemButton*, 4> GetFixedButtons() const;
};

/// The floating view in which the armor bag is narrowed to a suite and sorted by up to three keys.
class SuiteFilterView : public Runtime::FloatingView {
    ZORVAN_CLASS(SuiteFilterView, Runtime::FloatingView)
public:
    void Init();
    void Refresh() override;

    /// Redraws.
    void SetSuiteFilter(SuiteFilter* value);
    Ptr<SuiteFilterBar> suiteFilterBarCom;

private:
    Ptr<Button> _closeButton;
    Ptr<SourceSuiteFilterPageView> _suitePageView;
    std::vector<Ptr<AffixSuiteFilterPageView>> _affixPageViews;

    SuiteFilter* suiteFilterCom = nullptr;
};

} // namespace Zorvan::Game
