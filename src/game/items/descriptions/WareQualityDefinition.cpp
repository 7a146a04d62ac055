/*
 * Picks the color, background or name for an item quality, testing the special cases before the
 * general lookup by quality.
 */
#include "game/items/descriptions/WareQualityDefinition.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(WareQualityColorDefinition, normal, advance, rare, epic, legend, apex, suite, invalid);
ZORVAN_FIELDS(WareQualityBackgroundDefinition, normal, advance, rare, epic, legend, apex);
ZORVAN_FIELDS(WareQualityNameDefinition, normal, advance, rare, epic, legend, apex, fullLevel);

Color WareQualityColorDefinition::GetColor(ItemQuality quality) const {
    // Suite and Invalid have colors of their own here, so both are handled before the general
    // lookup.
    if (quality == ItemQuality::Suite) return suite;
    return quality == ItemQuality::Invalid ? invalid : PickByQuality(*this, quality);
}

Sprite* WareQualityBackgroundDefinition::GetSprite(ItemQuality quality) const {
    // Legend stands in only while the apex sprite is null.
    return quality == ItemQuality::Apex && !apex ? legend : PickByQuality(*this, quality);
}

const CultureText& WareQualityNameDefinition::GetName(ItemQuality quality) const {
    return PickByQuality(*this, quality);
}

} // namespace Zorvan::Game
