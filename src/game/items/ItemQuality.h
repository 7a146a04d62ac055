#pragma once

namespace Zorvan::Game {

/// How precious an item is. Lines of descriptions take their color from a quality too: Suite and Invalid exist for
/// them alone. Saves and content hold the numbers, so a new quality goes to the end.
enum class ItemQuality { Normal, Advance, Rare, Epic, Legend, Apex, Suite, Invalid };

/// Returns the entry of a table for one of the six lowest qualities, and the normal one for any other.
template<class Table> const auto& PickByQuality(const Table& table, ItemQuality quality) {
    switch (quality) {
    case ItemQuality::Advance: return table.advance;
    case ItemQuality::Rare: return table.rare;
    case ItemQuality::Epic: return table.epic;
    case ItemQuality::Legend: return table.legend;
    case ItemQuality::Apex: return table.apex;
    default: return table.normal;
    }
}

} // namespace Zorvan::Game
