#pragma once

#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Game {

/// The colors for the levels of equipment.
class WareLevelColorDefinition : public Asset {
    ZORVAN_CLASS(WareLevelColorDefinition, Asset)
public:
    std::vector<Color> levels;

    /// Returns the color of a level, which is always opaque. If the level is outside the list, returns the color of the
    /// nearest level.
    Color Get(int level) const;
    Color GetByPromo(int promo) const { return Get(promo); }
};

/// The name of a level, in full and in a short form.
struct WareLevelName {
    CultureText name, shortName;

    static void Describe(RecordBuilder<WareLevelName>& record);
};

/// The names of the levels and sub-levels of equipment.
class WareLevelNameDefinition : public Asset {
    ZORVAN_CLASS(WareLevelNameDefinition, Asset)
public:
    std::vector<WareLevelName> levels, subLevels;

    /// Returns the name of a level, or an empty name if the level is outside the list.
    WareLevelName GetByPromo(int promo) const;
};

} // namespace Zorvan::Game
