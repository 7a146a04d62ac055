#pragma once

#include "earlier/Forward.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Shows how many stones the hero has.
class CurrencyBar : public Widget {
    ZORVAN_CLASS(CurrencyBar, Widget)
public:
    Ptr<Hero> hero; ///< The hero whose stones are shown. If null, OnFrame sets this field to the player's hero.

    void OnFrame() override;

private:
    Ptr<AnyLabel> stoneCount;
    /// Content may set these five labels, but nothing uses them.
    Ptr<AnyLabel> metalCount, woodCount, waterCount, fireCount, earthCount;
};

} // namespace Zorvan::Game::Earlier
