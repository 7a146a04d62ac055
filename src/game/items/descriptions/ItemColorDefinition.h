#pragma once

#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game {

/// The colors for lines in descriptions, by quality. A line about a suite has the color `normal`.
class ItemColorDefinition : public Asset {
    ZORVAN_CLASS(ItemColorDefinition, Asset)
public:
    Color normal = Color{1, 1, 1, 1}, advance = normal, rare = normal, epic = normal, legend = normal, apex = normal;
    Color invalid = Color{0.5f, 0.5f, 0.5f, 1};

    Color GetColor(ItemQuality quality) const;
};

} // namespace Zorvan::Game
