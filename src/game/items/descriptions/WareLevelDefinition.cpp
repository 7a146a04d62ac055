/*
 * Looks up the color and the name of an equipment level in lists set by content.
 */
#include "game/items/descriptions/WareLevelDefinition.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(WareLevelColorDefinition, levels);
ZORVAN_RECORD(WareLevelName, name, shortName);
ZORVAN_FIELDS(WareLevelNameDefinition, levels, subLevels);

Color WareLevelColorDefinition::Get(int level) const {
    // The clamp below needs at least one entry, so an empty list gives opaque white.
    if (levels.empty()) return Color{1, 1, 1, 1};
    const Color color = CollectionExtention::Get(levels, std::clamp(level, 0, static_cast<int>(levels.size()) - 1));
    return color.WithAlpha(1);
}

// Unlike the color, the name is not taken from the nearest level.
WareLevelName WareLevelNameDefinition::GetByPromo(int promo) const { return CollectionExtention::Get(levels, promo); }

} // namespace Zorvan::Game
