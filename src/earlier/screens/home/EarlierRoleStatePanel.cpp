/*
 * Shows the level of one role next to the player's currencies. SetRole stores the role and
 * redraws, and RefreshAtHome lets other screens update the panel without holding a pointer to it.
 */
#include "earlier/screens/home/EarlierRoleStatePanel.h"

#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierRoleStatePanel);

void EarlierRoleStatePanel::SetRole(Role* value) {
    _role = value;
    Refresh();
}

void EarlierRoleStatePanel::Refresh() {
    // The two parts are independent: without a role the currencies are still updated.
    if (_role) ShowHero(_role->roleInfo->stateHeadPicture, *_role->cultivation);
    if (const PlayerInventory* inventory = PlayerInventory::GetMain())
        ShowCurrencies(inventory->exp, inventory->wisdom, inventory->fate);
}

void EarlierRoleStatePanel::RefreshAtHome() {
    if (const HomeCanvas* canvas = HomeCanvas::GetMain()) canvas->homeWindow->_roleState->Refresh();
}

} // namespace Zorvan::Game::Earlier
