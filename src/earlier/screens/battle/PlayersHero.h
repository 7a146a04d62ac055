#pragma once

#include "earlier/Forward.h"

namespace Zorvan::Game::Earlier {

/// Functions that the windows of a battle use to ask about the hero. The hero that is passed to them may be null.
namespace PlayersHero {

/// Returns the player's hero, or null if there is none.
Hero* Find();
/// Returns how many stones the hero has. Returns 0 if `hero` is null.
int CountStones(const Hero* hero);
/// If `value` is true, the player can't control the hero any more. If `value` is false, the player can control the hero
/// again.
void SetWaiting(const Hero* hero, bool value);

} // namespace PlayersHero

} // namespace Zorvan::Game::Earlier
