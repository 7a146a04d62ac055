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

// Small tables of the names, colours and pictures with which screens show qualities and levels.

/// The colours of the lines of descriptions. A suite's line has the normal one.
class ItemColorDefinition : public Asset {
    ZORVAN_CLASS(ItemColorDefinition, Asset)
public:
    Color GetColor(ItemQuality quality) const;

    Color normal = Color{1, 1, 1, 1}, advance = normal, rare = normal, epic = normal, legend = normal, apex = normal;
    Color invalid = Color{0.5f, 0.5f, 0.5f, 1};
};

/// The colours of the names of items.
class WareQualityColorDefinition : public Asset {
    ZORVAN_CLASS(WareQualityColorDefinition, Asset)
public:
    Color GetColor(ItemQuality quality) const;

    Color normal = Color{1, 1, 1, 1}, advance = normal, rare = normal, epic = normal, legend = normal, apex = normal,
          suite = normal;
    Color invalid = Color{0.5f, 0.5f, 0.5f, 1};
};

/// The backgrounds of item slots. Without one of its own, apex has that of legend.
class WareQualityBackgroundDefinition : public Asset {
    ZORVAN_CLASS(WareQualityBackgroundDefinition, Asset)
public:
    Sprite* GetSprite(ItemQuality quality) const;
    Sprite* GetSpriteByPromo(int promo) const { return GetSprite(static_cast<ItemQuality>(promo)); }

    Ptr<Sprite> normal, advance, rare, epic, legend, apex;
};

/// What the qualities are called.
class WareQualityNameDefinition : public Asset {
    ZORVAN_CLASS(WareQualityNameDefinition, Asset)
public:
    const CultureText& GetName(ItemQuality quality) const;

    CultureText normal, advance, rare, epic, legend, apex, fullLevel;
};

/// A colour for each level.
class WareLevelColorDefinition : public Asset {
    ZORVAN_CLASS(WareLevelColorDefinition, Asset)
public:
    /// Opaque. A level beyond the list has the colour of the nearest one.
    Color Get(int level) const;
    Color GetByPromo(int promo) const { return Get(promo); }

    std::vector<Color> levels;
};

/// What a level is called, in full and where room is short.
struct WareLevelName {
    CultureText name, shortName;
    static void Describe(RecordBuilder<WareLevelName>& record);
};

/// A name for each level and sub level.
class WareLevelNameDefinition : public Asset {
    ZORVAN_CLASS(WareLevelNameDefinition, Asset)
public:
    /// An empty name for a promotion beyond the list.
    WareLevelName GetByPromo(int promo) const;

    std::vector<WareLevelName> levels, subLevels;
};

} // namespace Zorvan::Game
