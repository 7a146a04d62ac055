#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The element of a hit. The numbers stand in content and in saves.
enum class EElemental : int { None, Earth, Electric, Fire, Flower, Ice, Metal, Poison, Solar, Voidance, Wind, Count };

/// What kind of hit it is. Dot is damage over time; PositiveHit, for those who listen, is every hit that is not.
enum class EDamageTag : int { None, Physical, Magical, Dot, PositiveHit };

} // namespace Zorvan::Game
