#pragma once

#include "earlier/Forward.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Shows how far the role that is played has been cultivated.
class PlayerStateBar : public Widget {
    ZORVAN_CLASS(PlayerStateBar, Widget)
public:
    void OnFrame() override;

private:
    Ptr<AnyLabel> _levelName, _divine;
    Ptr<PlayerController> _playerController;
};

} // namespace Zorvan::Game::Earlier
