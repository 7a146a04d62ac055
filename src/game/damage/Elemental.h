#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The element of a hit. Content refers to the elements by these names.
enum class EElemental : int { None, Earth, Electric, Fire, Flower, Ice, Metal, Poison, Solar, Voidance, Wind, Count };

} // namespace Zorvan::Game
