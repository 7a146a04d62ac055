#pragma once

#include "game/player/HeroItemGroupType.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

// Saves and content hold the numbers of these enumerations: new values go to the end.

/// How precious an item is. Lines of descriptions take their colour from it, which is all that the last two are for.
enum class ItemQuality { Normal, Advance, Rare, Epic, Legend, Apex, Suite, Invalid };

/// The currency in which a card on offer is paid for.
enum class EPickCostType { None, Stone, Wisdom };

} // namespace Zorvan::Game
