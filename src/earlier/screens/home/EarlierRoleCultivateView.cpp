/*
 * Supplies the level-up page with data of the earlier game. The ladder comes from the role watched
 * in the hero screen, the experience from the main inventory.
 */
#include "earlier/screens/home/EarlierRoleCultivateView.h"

#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/home/EarlierRoleStatePanel.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierRoleCultivateView);

CultivationLadder* EarlierRoleCultivateView::GetLadder() const {
    // Without a watched role there is no ladder, and the result is null.
    const Role* role = GetWatchedRole(roleView);
    return role ? role->cultivation.Get() : nullptr;
}

std::int64_t EarlierRoleCultivateView::GetExp() const { return Ptr(PlayerInventory::GetMain())->exp; }

void EarlierRoleCultivateView::RefreshStatePanel() { EarlierRoleStatePanel::RefreshAtHome(); }

} // namespace Zorvan::Game::Earlier
