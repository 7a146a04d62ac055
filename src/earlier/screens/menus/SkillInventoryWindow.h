#pragma once

#include <vector>

#include "earlier/screens/menus/SkillInventoryView.h"
#include "framework/widgets/SelectableWidgetStyle.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan::Game::Earlier {

class WareClassNameDefinition;

/// The button that selects the tab of one class in the SkillInventoryWindow. Shows the name of the class.
class SelectSkillTreeButton : public ImageSelectableWidgetStyle {
    ZORVAN_CLASS(SelectSkillTreeButton, ImageSelectableWidgetStyle)
public:
    void Init() { RefreshName(); }
    void RefreshName();

private:
    Ptr<WareClassNameDefinition> _classNameDefinition;
    Ptr<ClassSkillTree> _skillTree;
};

/// Shows all skills that the player owns. There is a tab for each class of roles, one for the common skills, and one
/// for the skills of the elements.
class SkillInventoryWindow : public AnimateWindow {
    ZORVAN_CLASS(SkillInventoryWindow, AnimateWindow)
public:
    /// Stores the game mode, constructs the window, and connects its tabs.
    void Init(HomeGameMode* gameMode);
    void OnEnable() override { Refresh(); }
    void OnDisable() override;
    void Refresh() override;
    void Close() override;
    void OnTabChanged();

private:
    /// The tabs of the window. The first ones show _classSkillInventories, in the same order.
    Ptr<TabView> _classTabView;
    std::vector<Ptr<ClassSkillInventoryView>> _classSkillInventories;
    Ptr<CommonSkillInventoryView> _commonSkillInventory;
    Ptr<ElementSkillInventoryView> _elementSkillInventory;
    Ptr<EarlierWarePropertyView> _warePropertyView;
    Ptr<HomeGameMode> _gameMode;

    std::vector<Ptr<SkillInventoryViewBase>> GetViews() const;
};

} // namespace Zorvan::Game::Earlier
