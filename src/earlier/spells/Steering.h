#pragma once

#include "earlier/Forward.h"
#include "engine/core/Math.h"

namespace Zorvan::Game::Earlier {

/// Returns the direction in which the player steers the hero. If there is no input, or the character isn't a hero,
/// returns the direction in which the character aims.
Vec2 GetSteeredDirection(const BattleCharacter& character);

} // namespace Zorvan::Game::Earlier
