/*
 * Writes the hero's stone count to a label every frame. The hero is searched for only while the
 * field is null, and until one is found the label keeps its text.
 */
#include "earlier/screens/battle/CurrencyBar.h"

#include "earlier/heroes/Hero.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(CurrencyBar) {
    ZORVAN_REQUIRED(stoneCount);
    ZORVAN_OPTIONAL(metalCount, woodCount, waterCount, fireCount, earthCount);
}

void CurrencyBar::OnFrame() {
    if (!hero) hero = PlayersHero::Find();
    if (hero) stoneCount->SetText(std::to_string(PlayersHero::CountStones(hero)));
}

} // namespace Zorvan::Game::Earlier
