/*
 * Gives battle windows access to the player's hero, and quietly does nothing or returns an empty
 * result if a link on the way is null.
 */
#include "earlier/screens/battle/PlayersHero.h"

#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/shell/Game_Deprecate.h"

namespace Zorvan::Game::Earlier {

Hero* PlayersHero::Find() {
    const GamePlayer* player = Game_Deprecate::GetDefaultPlayer();
    return player ? player->GetHero() : nullptr;
}

// A hero without an inventory also counts as having 0 stones.
int PlayersHero::CountStones(const Hero* hero) { return hero && hero->inventory ? hero->inventory->stone.value : 0; }

void PlayersHero::SetWaiting(const Hero* hero, bool value) {
    if (hero && hero->controller) hero->controller->waiting = value;
}

} // namespace Zorvan::Game::Earlier
