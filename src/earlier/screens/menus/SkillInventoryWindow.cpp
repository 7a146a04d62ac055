/*
 * Runs the window that gathers the skill views behind one row of tabs and one shared detail panel.
 * Init wires the views, the panel and the tabs once. Each Refresh, which also runs when the window
 * is enabled, gives the views the current inventory, then decides which class tabs to show and
 * selects the first active one. The detail panel closes on a tab change and when the window is
 * disabled.
 */
#include "earlier/screens/menus/SkillInventoryWindow.h"

#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/wares/WareClassName.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(SelectSkillTreeButton) { ZORVAN_REQUIRED(_classNameDefinition, _skillTree); }

ZORVAN_DESCRIBE(SkillInventoryWindow) {
    ZORVAN_REQUIRED(_classTabView, _commonSkillInventory, _elementSkillInventory, _warePropertyView);
    ZORVAN_OPTIONAL(_classSkillInventories);
}

void SelectSkillTreeButton::RefreshName() {
    Widgets::ShowText(GetNode().GetBelow<AnyLabel>(), _classNameDefinition->GetClass(_skillTree).name.GetText());
}

std::vector<Ptr<SkillInventoryViewBase>> SkillInventoryWindow::GetViews() const {
    // The class views are copied into pointers of the base type, so that the window can treat all
    // views alike.
    std::vector<Ptr<SkillInventoryViewBase>> views(_classSkillInventories.begin(), _classSkillInventories.end());
    views.insert(views.end(), {_commonSkillInventory, _elementSkillInventory});
    return views;
}

void SkillInventoryWindow::Init(HomeGameMode* gameMode) {
    Construct();
    _gameMode = gameMode;
    _warePropertyView->Init();
    _warePropertyView->Close();
    for (const Ptr<SkillInventoryViewBase>& view : GetViews()) {
        view->Init();
        view->SetPropertyView(_warePropertyView);
    }
    _classTabView->Init();
    _classTabView->onTabChanged.AddListener(this, &SkillInventoryWindow::OnTabChanged);
    for (const Button* tab : _classTabView->GetButtons())
        if (auto* named = tab->Get<SelectSkillTreeButton>()) named->Init();
}

void SkillInventoryWindow::Refresh() {
    const PlayerController* controller = _gameMode ? _gameMode->playerController.Get() : nullptr;
    if (!controller) return;
    for (const Ptr<SkillInventoryViewBase>& view : GetViews()) view->SetSkillInventory(controller->skillInventory);
    // IsValid reads the inventory that the line above has just set, so this loop must come second.
    // The position of a class view is also its tab index.
    for (int index = 0; const Ptr<ClassSkillInventoryView>& view : _classSkillInventories)
        _classTabView->ShowTab(index++, view->IsValid());

    const auto& tabs = _classTabView->GetButtons();
    // Selects the first tab that is still active: if tab 0 is hidden and tab 1 is not, index 1 is
    // chosen. No event is raised, so no click sounds.
    const auto first = std::ranges::find_if(tabs, [](const Button* tab) { return tab->GetNode().IsActive(); });
    _classTabView->ActiveWithoutEvent(static_cast<int>(first - tabs.begin()));
}

void SkillInventoryWindow::OnDisable() {
    // The panel can be null here, unlike in OnTabChanged, which uses it unchecked.
    if (_warePropertyView) _warePropertyView->Close();
}

void SkillInventoryWindow::OnTabChanged() {
    _warePropertyView->Close();
    Widgets::PlayClick();
}

void SkillInventoryWindow::Close() {
    AnimateWindow::Close();
    Widgets::PlayClick();
}

} // namespace Zorvan::Game::Earlier
