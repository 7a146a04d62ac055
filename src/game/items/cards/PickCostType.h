#pragma once

namespace Zorvan::Game {

/// The currency in which a card on offer is paid for.
enum class EPickCostType { None, Stone, Wisdom };

} // namespace Zorvan::Game
