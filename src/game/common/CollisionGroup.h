#pragma once

namespace Zorvan::Game {

/// The side on which a character fights.
enum class CollisionGroup { None = 0, Hero = 1, Enemy = 2 };

} // namespace Zorvan::Game
