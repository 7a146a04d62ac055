#pragma once

namespace Zorvan::Game {

/// How precious an item is. Lines of descriptions take their color from a quality too: Suite and Invalid exist for
/// them alone. Saves and content hold the numbers, so a new quality goes to the end.
enum class ItemQuality { Normal, Advance, Rare, Epic, Legend, Apex, Suite, Invalid };

} // namespace Zorvan::Game
