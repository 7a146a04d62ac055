#pragma once

#include "earlier/Forward.h"
#include "framework/basics/TypeEvent.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Tells the player that the battle is won.
class BattleClearWindow : public Widget {
    ZORVAN_CLASS(BattleClearWindow, Widget)
public:
    VoidEvent onClose;

    void Close();
};

} // namespace Zorvan::Game::Earlier
