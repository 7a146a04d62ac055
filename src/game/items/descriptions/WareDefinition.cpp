/*
 * Turns a quality or a level into the color, sprite or name that content has set for it. The
 * lookups by quality share one helper, which falls back to the normal entry, so qualities that
 * need something else are tested before it is called. The lookups by level index a list instead.
 */
#include "game/items/descriptions/WareDefinition.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ItemColorDefinition, normal, advance, rare, epic, legend, apex, invalid);
ZORVAN_FIELDS(WareQualityColorDefinition, normal, advance, rare, epic, legend, apex, suite, invalid);
ZORVAN_FIELDS(WareQualityBackgroundDefinition, normal, advance, rare, epic, legend, apex);
ZORVAN_FIELDS(WareQualityNameDefinition, normal, advance, rare, epic, legend, apex, fullLevel);
ZORVAN_FIELDS(WareLevelColorDefinition, levels);
ZORVAN_RECORD(WareLevelName, name, shortName);
ZORVAN_FIELDS(WareLevelNameDefinition, levels, subLevels);

namespace {

/// Returns the entry for one of the six lowest qualities, and the normal one for any other.
template<class Table> const auto& PickByQuality(const Table& table, ItemQuality quality) {
    // Suite and Invalid also end in the default case, so a caller with its own entry for them must
    // test for it first.
    switch (quality) {
    case ItemQuality::Advance: return table.advance;
    case ItemQuality::Rare: return table.rare;
    case ItemQuality::Epic: return table.epic;
    case ItemQuality::Legend: return table.legend;
    case ItemQuality::Apex: return table.apex;
    default: return table.normal;
    }
}

} // namespace

Color ItemColorDefinition::GetColor(ItemQuality quality) const {
    return quality == ItemQuality::Invalid ? invalid : PickByQuality(*this, quality);
}

Color WareQualityColorDefinition::GetColor(ItemQuality quality) const {
    if (quality == ItemQuality::Suite) return suite;
    return quality == ItemQuality::Invalid ? invalid : PickByQuality(*this, quality);
}

Sprite* WareQualityBackgroundDefinition::GetSprite(ItemQuality quality) const {
    // Only a missing apex sprite is replaced. For the other qualities a null sprite is returned as
    // it is.
    return quality == ItemQuality::Apex && !apex ? legend : PickByQuality(*this, quality);
}

const CultureText& WareQualityNameDefinition::GetName(ItemQuality quality) const {
    return PickByQuality(*this, quality);
}

Color WareLevelColorDefinition::Get(int level) const {
    // Without this check the upper bound of the clamp would be -1, below its lower bound, which
    // std::clamp does not allow.
    if (levels.empty()) return Color{1, 1, 1, 1};
    // With five levels, level 7 gives entry 4 and level -1 gives entry 0.
    const Color color = CollectionExtention::Get(levels, std::clamp(level, 0, static_cast<int>(levels.size()) - 1));
    return color.WithAlpha(1);
}

WareLevelName WareLevelNameDefinition::GetByPromo(int promo) const { return CollectionExtention::Get(levels, promo); }

} // namespace Zorvan::Game
