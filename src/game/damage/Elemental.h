#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The element of a hit. Content and saves contain these numbers.
enum class EElemental : int { None, Earth, Electric, Fire, Flower, Ice, Metal, Poison, Solar, Voidance, Wind, Count };

} // namespace Zorvan::Game
