#pragma once

#include "earlier/Forward.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Shows the hero's stones.
class CurrencyBar : public Widget {
    ZORVAN_CLASS(CurrencyBar, Widget)
public:
    Ptr<Hero> hero; ///< Null stands for the player's hero.

    void OnFrame() override;

private:
    Ptr<AnyLabel> stoneCount;
    Ptr<AnyLabel> metalCount, woodCount, waterCount, fireCount, earthCount; ///< The bar leaves these as they are.
};

} // namespace Zorvan::Game::Earlier
