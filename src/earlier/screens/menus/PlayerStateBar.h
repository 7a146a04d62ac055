#pragma once

#include "earlier/Forward.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Shows the cultivation level of the role that is being played, and the progress to the next level.
class PlayerStateBar : public Widget {
    ZORVAN_CLASS(PlayerStateBar, Widget)
public:
    void OnFrame() override;

private:
    Ptr<AnyLabel> _levelName, _divine;
    Ptr<PlayerController> _playerController;
};

} // namespace Zorvan::Game::Earlier
