/*
 * Returns the color of a quality, with a separate one for Invalid because PickByQuality handles
 * just the others.
 */
#include "game/items/descriptions/ItemColorDefinition.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ItemColorDefinition, normal, advance, rare, epic, legend, apex, invalid);

Color ItemColorDefinition::GetColor(ItemQuality quality) const {
    return quality == ItemQuality::Invalid ? invalid : PickByQuality(*this, quality);
}

} // namespace Zorvan::Game
