/*
 * Fills the state page for the role watched in the hero screen. Refresh redraws the name, the
 * attributes and the progress, while UpdateState does the progress alone and is cheap enough for
 * EarlierRoleView to call in each frame. Both look up the role again through roleView, so Init
 * must have set it.
 */
#include "earlier/screens/home/EarlierRoleStateView.h"

#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/home/EarlierRolePropertyView.h"
#include "earlier/wares/RoleProxy.h"
#include "engine/core/Describe.h"
#include "game/screens/home/RoleCultivateWindow.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierRoleStateView);

void EarlierRoleStateView::Init(RoleView* view) { roleView = view; }

void EarlierRoleStateView::Refresh() {
    const Role* role = GetWatchedRole(roleView);
    if (!role) return;
    ShowName(role->GetTitle().GetText(), role == Ptr(PlayerController::GetMain())->playingRole);
    Ptr(Cast<EarlierRolePropertyView>(_rolePropertyView))->SetProperties(role->proxy->GetPropertyDescriptions());
    UpdateState();
}

void EarlierRoleStateView::UpdateState() {
    if (const Role* role = GetWatchedRole(roleView)) ShowProgress(*role->cultivation);
}

} // namespace Zorvan::Game::Earlier
