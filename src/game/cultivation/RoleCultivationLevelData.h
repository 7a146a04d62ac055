#pragma once

#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class PropertyTextList;

/// One step within a main level. What it asks for comes from the formula, not from here.
struct RoleCultivationSubLevelData {
    int divineRequire = 0;
    static void Describe(RecordBuilder<RoleCultivationSubLevelData>& record);
};

/// One named stretch of the ladder.
struct RoleCultivationMainLevelData {
    CultureText name;
    /// Only their number counts: so many steps lie before the next main level.
    std::vector<RoleCultivationSubLevelData> subLevels;
    static void Describe(RecordBuilder<RoleCultivationMainLevelData>& record);
};

/// The ladder that a hero climbs between runs: main levels, each with sub levels, and what every step asks for.
class RoleCultivationLevelData : public DataAsset {
    ZORVAN_CLASS(RoleCultivationLevelData, DataAsset)
public:
    std::vector<RoleCultivationMainLevelData> mainLevels;
    /// Filled with the names of the main level and the sub level.
    CultureText levelName;
    Ptr<PropertyTextList> subLevelNames;
    float _levelRequireCoeffA = -1, _levelRequireCoeffB = 350;
    float _levelRequireCoeffC = -42500, _levelRequireCoeffD = 15000000;
    /// How many sub levels a main level weighs.
    float _mainLevelCoeff = 30;

    /// That of the asset registry.
    static RoleCultivationLevelData* Get();

    int GetMainLevelMax() const { return static_cast<int>(mainLevels.size()); }
    /// The number of names of sub levels.
    int GetSubLevelMax() const;
    /// Ten times C + D / (A × step + B), rounded, where the first step is 1.
    int GetDivineRequire(int mainLevel, int subLevel) const;
    float GetRealLevel(int mainLevel, int subLevel) const;

    std::string GetMainLevelName(int level) const;
    std::string GetSubLevelName(int subLevel) const;
    std::string GetLevelName(int level, int subLevel) const;
};

} // namespace Zorvan::Game
