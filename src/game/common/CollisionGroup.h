#pragma once

namespace Zorvan::Game {

/// The side on which somebody fights.
enum class CollisionGroup { None = 0, Hero = 1, Enemy = 2 };

} // namespace Zorvan::Game
