#pragma once

#include <vector>

#include "earlier/screens/menus/SkillInventoryView.h"
#include "framework/widgets/SelectableWidgetStyle.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan::Game::Earlier {

class WareClassNameDefinition;

/// Opens the tab of a class, and takes its caption from the class's name.
class SelectSkillTreeButton : public ImageSelectableWidgetStyle {
    ZORVAN_CLASS(SelectSkillTreeButton, ImageSelectableWidgetStyle)
public:
    void Init() { RefreshName(); }
    void RefreshName();

private:
    Ptr<WareClassNameDefinition> _classNameDefinition;
    Ptr<ClassSkillTree> _skillTree;
};

/// Shows all skills that the player owns, with a tab for each class, one for the common skills and one for those of the
/// elements.
class SkillInventoryWindow : public AnimateWindow {
    ZORVAN_CLASS(SkillInventoryWindow, AnimateWindow)
public:
    /// Constructs the window.
    void Init(HomeGameMode* gameMode);
    void OnEnable() override { Refresh(); }
    void OnDisable() override;
    void Refresh() override;
    void Close() override;
    void OnTabChanged();

private:
    Ptr<TabView> _classTabView; ///< The tabs of the classes come first, in the order of their views.
    std::vector<Ptr<ClassSkillInventoryView>> _classSkillInventories;
    Ptr<CommonSkillInventoryView> _commonSkillInventory;
    Ptr<ElementSkillInventoryView> _elementSkillInventory;
    Ptr<EarlierWarePropertyView> _warePropertyView;
    Ptr<HomeGameMode> _gameMode;

    std::vector<Ptr<SkillInventoryViewBase>> GetViews() const;
};

} // namespace Zorvan::Game::Earlier
