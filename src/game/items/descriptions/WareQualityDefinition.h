#pragma once

#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "game/items/ItemQuality.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// The colors of the names of items, by quality.
class WareQualityColorDefinition : public Asset {
    ZORVAN_CLASS(WareQualityColorDefinition, Asset)
public:
    Color normal = Color{1, 1, 1, 1}, advance = normal, rare = normal, epic = normal, legend = normal, apex = normal,
          suite = normal;
    Color invalid = Color{0.5f, 0.5f, 0.5f, 1};

    Color GetColor(ItemQuality quality) const;
};

/// The backgrounds of item slots, by quality. If `apex` is null, `legend` is used instead.
class WareQualityBackgroundDefinition : public Asset {
    ZORVAN_CLASS(WareQualityBackgroundDefinition, Asset)
public:
    Ptr<Sprite> normal, advance, rare, epic, legend, apex;

    Sprite* GetSprite(ItemQuality quality) const;
    Sprite* GetSpriteByPromo(int promo) const { return GetSprite(static_cast<ItemQuality>(promo)); }
};

/// The names of the qualities.
class WareQualityNameDefinition : public Asset {
    ZORVAN_CLASS(WareQualityNameDefinition, Asset)
public:
    CultureText normal, advance, rare, epic, legend, apex, fullLevel;

    const CultureText& GetName(ItemQuality quality) const;
};

} // namespace Zorvan::Game
