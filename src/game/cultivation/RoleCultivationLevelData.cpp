/*
 * Calculates the price of the next level and puts together the names of levels. The price first
 * turns the main level and the sub-level into one number, the real level, and then applies the
 * formula to it. The full name fills the format with the two partial names.
 */
#include "game/cultivation/RoleCultivationLevelData.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_RECORD(RoleCultivationSubLevelData, divineRequire);
ZORVAN_RECORD(RoleCultivationMainLevelData, name, subLevels);
ZORVAN_DESCRIBE(RoleCultivationLevelData) {
    ZORVAN_OPTIONAL(mainLevels, levelName);
    ZORVAN_REQUIRED(subLevelNames);
    ZORVAN_OPTIONAL(_levelRequireCoeffA, _levelRequireCoeffB, _levelRequireCoeffC, _levelRequireCoeffD,
                    _mainLevelCoeff);
}

RoleCultivationLevelData* RoleCultivationLevelData::Get() {
    return FAssetRegistryData::Get()._cultivate.cultivationLevelAsset;
}

int RoleCultivationLevelData::GetSubLevelMax() const { return static_cast<int>(subLevelNames->texts.size()); }

int RoleCultivationLevelData::GetDivineRequire(int mainLevel, int subLevel) const {
    // With the default coefficients, level (0, 0) gives n = 1: 15000000 / 349 - 42500 is about
    // 479.94, which is rounded to 480, so the price is 4800. Level (1, 0) gives n = 31 and a price
    // of 45220.
    const float step = GetRealLevel(mainLevel, subLevel + 1);
    const float tens = _levelRequireCoeffC + _levelRequireCoeffD / (_levelRequireCoeffA * step + _levelRequireCoeffB);
    // A divisor of 0 makes the quotient infinite, which has no valid integer form, so the price is
    // then 0. With the defaults this happens at n = 350.
    return std::isfinite(tens) ? static_cast<int>(10 * std::llrint(tens)) : 0;
}

float RoleCultivationLevelData::GetRealLevel(int mainLevel, int subLevel) const {
    return _mainLevelCoeff * static_cast<float>(mainLevel) + static_cast<float>(subLevel);
}

std::string RoleCultivationLevelData::GetMainLevelName(int level) const {
    // A level outside the table, including a negative one, makes at() throw std::out_of_range.
    return mainLevels.at(static_cast<std::size_t>(level)).name.GetText();
}

std::string RoleCultivationLevelData::GetSubLevelName(int subLevel) const {
    return subLevelNames->texts.at(static_cast<std::size_t>(subLevel)).value.GetText();
}

std::string RoleCultivationLevelData::GetLevelName(int level, int subLevel) const {
    return levelName.Fill(GetMainLevelName(level), GetSubLevelName(subLevel));
}

} // namespace Zorvan::Game
