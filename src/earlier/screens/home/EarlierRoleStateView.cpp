#include "earlier/screens/home/EarlierRoleStateView.h"

#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/wares/RoleProxy.h"
#include "engine/core/Describe.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/screens/Screens.h"
#include "game/screens/home/RoleCultivateWindow.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierRoleStatePanel, EarlierRoleStateView, EarlierRoleCultivateView);
ZORVAN_DESCRIBE(EarlierRolePropertyView) { ZORVAN_REQUIRED(_nameList); }

CultivationStanding GetRoleStanding(const Role& role) {
    const RoleCultivation& state = *role.cultivation;
    return {.levelName = state.GetLevelName(),
            .divine = state.GetDivinePercent(),
            .divinePercent = state.GetDivinePercentString(),
            .subLevel = state.GetSubLevel(),
            .subLevelCount = state.cultivationLevelData->GetSubLevelMax(),
            .isMainLevelFull = state.IsMainLevelFull(),
            .canMainLevelUp = state.CanMainLevelUp(),
            .canSubLevelUp = state.CanSubLevelUp(),
            .costs = {state.shortDivineCost, state.longDivineCost, state.subLevelUpCost, state.mainLevelUpCost}};
}

void EarlierRoleStatePanel::SetRole(Role* value) {
    _role = value;
    Refresh();
}

void EarlierRoleStatePanel::Refresh() {
    if (_role) ShowHero(_role->roleInfo->stateHeadPicture, GetRoleStanding(*_role));
    if (const PlayerInventory* inventory = PlayerInventory::GetMain())
        ShowCurrencies(inventory->exp, inventory->wisdom, inventory->fate);
}

void EarlierRoleStatePanel::RefreshAtHome() {
    if (const HomeCanvas* canvas = HomeCanvas::GetMain()) canvas->homeWindow->_roleState->Refresh();
}

void EarlierRolePropertyView::SetProperties(const std::vector<RolePropertyDescription>& properties) {
    Widgets::DestroyChildren(_propertyList);
    for (const RolePropertyDescription& property : properties)
        Widgets::AddEntry(_slotSourct, _propertyList).SetProperty(GetName(property.key), property.value);
}

std::string EarlierRolePropertyView::GetName(const std::string& key) const {
    for (const auto& entry : _nameList->texts)
        if (entry.key == key) return entry.value.GetText();
    return key;
}

void EarlierRoleStateView::Init(RoleView* view) { roleView = view; }

void EarlierRoleStateView::Refresh() {
    const Role* role = GetWatchedRole(roleView);
    if (!role) return;
    ShowName(role->GetTitle().GetText(), role == Ptr(PlayerController::GetMain())->playingRole);
    Ptr(Cast<EarlierRolePropertyView>(_rolePropertyView))->SetProperties(role->proxy->GetPropertyDescriptions());
    UpdateState();
}

void EarlierRoleStateView::UpdateState() {
    if (const Role* role = GetWatchedRole(roleView)) ShowProgress(GetRoleStanding(*role));
}

std::optional<CultivationStanding> EarlierRoleCultivateView::GetStanding() const {
    const Role* role = GetWatchedRole(roleView);
    return role ? std::optional(GetRoleStanding(*role)) : std::nullopt;
}

std::int64_t EarlierRoleCultivateView::GetExp() const { return Ptr(PlayerInventory::GetMain())->exp; }

void EarlierRoleCultivateView::Take(CultivationStep step) {
    CultivationStanding::Take(*GetWatchedRole(roleView)->cultivation, step);
}

} // namespace Zorvan::Game::Earlier
