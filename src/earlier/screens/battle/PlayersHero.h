#pragma once

#include "earlier/Forward.h"

namespace Zorvan::Game::Earlier {

/// Answers what the windows of a run ask of the hero. Each function takes a null hero, who has nothing.
namespace PlayersHero {

/// Returns the default player's hero, or null.
Hero* Find();
int CountStones(const Hero* hero);
/// While the hero waits, the player steers nothing.
void SetWaiting(const Hero* hero, bool value);

} // namespace PlayersHero

} // namespace Zorvan::Game::Earlier
