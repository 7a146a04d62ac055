/*
 * Copies the level name and the progress of the playing role into two labels on every frame, so
 * nothing has to announce a change.
 */
#include "earlier/screens/menus/PlayerStateBar.h"

#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(PlayerStateBar) { ZORVAN_REQUIRED(_levelName, _divine); }

void PlayerStateBar::OnFrame() {
    // The search is repeated on each frame until a controller exists. Until it has a playing role,
    // the labels keep their text.
    if (!_playerController) _playerController = PlayerController::GetMain();
    if (!_playerController || !_playerController->playingRole) return;
    const RoleCultivation& cultivation = *_playerController->playingRole->cultivation;
    _levelName->SetText(cultivation.GetLevelName());
    _divine->SetText(cultivation.GetDivinePercentString());
}

} // namespace Zorvan::Game::Earlier
