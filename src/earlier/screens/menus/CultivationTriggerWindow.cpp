/*
 * Releases the player's role when a station's window has finished closing. LeaveStation is static,
 * so windows of other classes can use it too, as CaptainCultivateWindow does with a null station.
 */
#include "earlier/screens/menus/CultivationTriggerWindow.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/player/PlayerController.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(CultivationTriggerWindow);

void CultivationTriggerWindow::CloseFinished() {
    AnimateWindow::CloseFinished();
    LeaveStation(cultivationTrigger);
}

void CultivationTriggerWindow::LeaveStation(CultivationTrigger* station) {
    if (PlayerController* controller = PlayerController::GetMain()) controller->waiting = false;
    if (station) station->StopLook();
}

} // namespace Zorvan::Game::Earlier
