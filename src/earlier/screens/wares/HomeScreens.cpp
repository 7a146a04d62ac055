/*
 * Gives windows access to the home canvas and the player, and skips whatever doesn't exist at the
 * moment.
 */
#include "earlier/screens/wares/HomeScreens.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/player/PlayerController.h"
#include "earlier/screens/home/EarlierPlayerInventoryWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"

namespace Zorvan::Game::Earlier {

void HomeScreens::PlayErrorSound() {
    const HomeCanvas* canvas = HomeCanvas::GetMain();
    if (canvas && canvas->errorSoundPlayer) canvas->errorSoundPlayer->Play();
}

// Both steps are independent: without a canvas nothing is redrawn, but the inventory is still
// saved.
void HomeScreens::CommitStuffs() {
    if (const HomeCanvas* canvas = HomeCanvas::GetMain()) canvas->playerInventoryWindow->RefreshStuffs();
    if (PlayerController* player = PlayerController::GetMain()) player->SaveInventory();
}

} // namespace Zorvan::Game::Earlier
