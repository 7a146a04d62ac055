#pragma once

#include "earlier/Forward.h"
#include "engine/core/Math.h"

namespace Zorvan::Game::Earlier {

/// Returns where the player steers a hero, or else where the character aims.
Vec2 GetSteeredDirection(const BattleCharacter& character);

} // namespace Zorvan::Game::Earlier
