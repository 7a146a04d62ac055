#pragma once

namespace Zorvan::Game {

/// The currency in which the price of an offered card is given.
enum class EPickCostType { None, Stone, Wisdom };

} // namespace Zorvan::Game
