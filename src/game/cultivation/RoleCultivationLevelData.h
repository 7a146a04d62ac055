#pragma once

#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class PropertyTextList;

/// A sub-level. divineRequire has no effect: the price is calculated by RoleCultivationLevelData::GetDivineRequire.
struct RoleCultivationSubLevelData {
    int divineRequire = 0;

    static void Describe(RecordBuilder<RoleCultivationSubLevelData>& record);
};

/// A main level of cultivation.
struct RoleCultivationMainLevelData {
    CultureText name;
    /// The sub-levels. Only their number has an effect: it is the number of steps until the next main level.
    std::vector<RoleCultivationSubLevelData> subLevels;

    static void Describe(RecordBuilder<RoleCultivationMainLevelData>& record);
};

/// The levels of cultivation to which the player can raise heroes between runs, and the formula for their price in
/// divine points.
class RoleCultivationLevelData : public DataAsset {
    ZORVAN_CLASS(RoleCultivationLevelData, DataAsset)
public:
    std::vector<RoleCultivationMainLevelData> mainLevels;
    /// The format of a level's full name. {0} is the name of the main level, and {1} is the name of the sub-level.
    CultureText levelName;
    Ptr<PropertyTextList> subLevelNames;
    float _levelRequireCoeffA = -1, _levelRequireCoeffB = 350;
    float _levelRequireCoeffC = -42500, _levelRequireCoeffD = 15000000;
    /// In the price formula, one main level counts as much as this number of sub-levels.
    float _mainLevelCoeff = 30;

    /// Returns the table of cultivation levels that the running game uses.
    static RoleCultivationLevelData* Get();

    int GetMainLevelMax() const { return static_cast<int>(mainLevels.size()); }
    /// Returns the number of sub-levels that have names.
    int GetSubLevelMax() const;
    /// Returns how many divine points it costs to rise from the given level to the next one:
    /// 10 × round(C + D / (A × n + B)). A to D are the coefficients above, and n is
    /// _mainLevelCoeff × mainLevel + subLevel + 1.
    int GetDivineRequire(int mainLevel, int subLevel) const;
    float GetRealLevel(int mainLevel, int subLevel) const;

    std::string GetMainLevelName(int level) const;
    std::string GetSubLevelName(int subLevel) const;
    std::string GetLevelName(int level, int subLevel) const;
};

} // namespace Zorvan::Game
