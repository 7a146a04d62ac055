#pragma once

#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class PropertyTextList;

/// One sub level. Its price comes from the formula of RoleCultivationLevelData, and not from here.
struct RoleCultivationSubLevelData {
    int divineRequire = 0;

    static void Describe(RecordBuilder<RoleCultivationSubLevelData>& record);
};

/// One main level of cultivation.
struct RoleCultivationMainLevelData {
    CultureText name;
    /// The sub levels, of which only the number counts: so many steps lead to the next main level.
    std::vector<RoleCultivationSubLevelData> subLevels;

    static void Describe(RecordBuilder<RoleCultivationMainLevelData>& record);
};

/// The levels of cultivation to which the player raises heroes between runs, and the formula for the divine points that
/// each step costs.
class RoleCultivationLevelData : public DataAsset {
    ZORVAN_CLASS(RoleCultivationLevelData, DataAsset)
public:
    std::vector<RoleCultivationMainLevelData> mainLevels;
    /// The format of a level's full name, from the names of the main level and of the sub level.
    CultureText levelName;
    Ptr<PropertyTextList> subLevelNames;
    float _levelRequireCoeffA = -1, _levelRequireCoeffB = 350;
    float _levelRequireCoeffC = -42500, _levelRequireCoeffD = 15000000;
    /// How many sub levels a main level counts for in the formula.
    float _mainLevelCoeff = 30;

    /// Returns the levels of the running game.
    static RoleCultivationLevelData* Get();

    int GetMainLevelMax() const { return static_cast<int>(mainLevels.size()); }
    /// Returns how many sub levels have names.
    int GetSubLevelMax() const;
    /// Returns the divine points that a step costs: ten times C + D / (A × step + B), rounded. Steps count from 1, over
    /// all levels.
    int GetDivineRequire(int mainLevel, int subLevel) const;
    float GetRealLevel(int mainLevel, int subLevel) const;

    std::string GetMainLevelName(int level) const;
    std::string GetSubLevelName(int subLevel) const;
    std::string GetLevelName(int level, int subLevel) const;
};

} // namespace Zorvan::Game
