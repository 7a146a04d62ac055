#pragma once

namespace Zorvan::Game {

/// The quality of an item. It also determines the color of a line in a description. Suite and Invalid are used only for
/// such colors. Saves and content store a quality as its number, so add new values at the end.
enum class ItemQuality { Normal, Advance, Rare, Epic, Legend, Apex, Suite, Invalid };

/// Returns the entry of a table for a quality from Normal to Apex. For any other quality, returns `normal`.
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
