#pragma once

#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "game/items/ItemQuality.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// The colors of lines in descriptions, by quality. A line about a suite has the normal color.
class ItemColorDefinition : public Asset {
    ZORVAN_CLASS(ItemColorDefinition, Asset)
public:
    Color normal = Color{1, 1, 1, 1}, advance = normal, rare = normal, epic = normal, legend = normal, apex = normal;
    Color invalid = Color{0.5f, 0.5f, 0.5f, 1};

    Color GetColor(ItemQuality quality) const;
};

/// The colors of the names of items, by quality.
class WareQualityColorDefinition : public Asset {
    ZORVAN_CLASS(WareQualityColorDefinition, Asset)
public:
    Color normal = Color{1, 1, 1, 1}, advance = normal, rare = normal, epic = normal, legend = normal, apex = normal,
          suite = normal;
    Color invalid = Color{0.5f, 0.5f, 0.5f, 1};

    Color GetColor(ItemQuality quality) const;
};

/// The backgrounds of item slots, by quality. Apex has that of legend unless it has its own.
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

/// The colors of the levels of equipment.
class WareLevelColorDefinition : public Asset {
    ZORVAN_CLASS(WareLevelColorDefinition, Asset)
public:
    std::vector<Color> levels;

    /// Returns the color of a level without its transparency. A level outside the list has the color of the nearest
    /// one.
    Color Get(int level) const;
    Color GetByPromo(int promo) const { return Get(promo); }
};

/// The name of a level, in full and in a short form.
struct WareLevelName {
    CultureText name, shortName;

    static void Describe(RecordBuilder<WareLevelName>& record);
};

/// The names of the levels and sub levels of equipment.
class WareLevelNameDefinition : public Asset {
    ZORVAN_CLASS(WareLevelNameDefinition, Asset)
public:
    std::vector<WareLevelName> levels, subLevels;

    /// Returns the name of a level, which is empty for one outside the list.
    WareLevelName GetByPromo(int promo) const;
};

} // namespace Zorvan::Game
