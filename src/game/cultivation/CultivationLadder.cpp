/*
 * Does the level arithmetic for a hero and leaves experience, attributes and saving to the
 * subclass. Cultivate turns experience into divine points, and SubLevelUp spends them. A level
 * change here goes through SetLevels, which limits the levels and recalculates the prices, and
 * then Grow updates the attributes. In the level-up methods PayExp comes last, because it also
 * saves the new level.
 */
#include "game/cultivation/CultivationLadder.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Text.h"

namespace Zorvan::Game {

void CultivationLadder::SetMainLevel(int value) {
    if (value == _mainLevel) return;
    SetLevels(value, _subLevel);
    Grow();
}

int CultivationLadder::GetSubLevel() const {
    return IsMainLevelFull() ? GetLevelData()->GetSubLevelMax() - 1 : _subLevel;
}

void CultivationLadder::SetSubLevel(int value) {
    if (value == _subLevel) return;
    SetLevels(_mainLevel, value);
    Grow();
}

std::string CultivationLadder::GetLevelName() const {
    const RoleCultivationLevelData* table = GetLevelData();
    return IsMainLevelFull() ? table->GetMainLevelName(_mainLevel) : table->GetLevelName(_mainLevel, _subLevel);
}

// Levels count from 0: with 10 main levels, the last one is 9, and 9 + 1 equals 10.
bool CultivationLadder::IsMainLevelFull() const { return GetLevelData()->GetMainLevelMax() == _mainLevel + 1; }

bool CultivationLadder::CanMainLevelUp() const {
    return std::ssize(GetLevelData()->mainLevels.at(static_cast<std::size_t>(_mainLevel)).subLevels) <= _subLevel + 1;
}

PercentInt CultivationLadder::GetDivinePercent() const {
    return IsMainLevelFull() ? PercentInt(1, 1) : PercentInt(GetDisplayDivine(), GetSubDivineRequire());
}

std::string CultivationLadder::GetDivinePercentString() const { return Format("{0:P0}", GetDivinePercent().GetCent()); }

int CultivationLadder::GetMainDivineRequire(int main) const {
    return GetSubDivineRequire(main, GetLevelData()->GetSubLevelMax() - 1);
}

void CultivationLadder::ShortCultivate() {
    if (IsShortCultivateExpEnough()) Cultivate(shortDivineUp, shortDivineCost);
}

void CultivationLadder::LongCultivate() {
    if (IsLongCultivateExpEnough()) Cultivate(longDivineUp, longDivineCost);
}

void CultivationLadder::Cultivate(int divineUp, int expCost) {
    AddDivine(divineUp);
    PayExp(expCost);
}

void CultivationLadder::MainLevelUp() {
    if (IsMainLevelFull() || !CanMainLevelUp() || !IsMainLevelUpExpEnough()) return;
    // SetLevels overwrites the cost with that of the new level, so the old one is kept for PayExp.
    const int cost = mainLevelUpCost;
    SetLevels(_mainLevel + 1, 0);
    Grow();
    PayExp(cost);
}

void CultivationLadder::SubLevelUp() {
    if (IsMainLevelFull() || CanMainLevelUp() || !CanSubLevelUp() || !IsSubLevelUpExpEnough()) return;
    const int cost = subLevelUpCost;
    // Must precede SetLevels, because the price is read for the current level. With 130 points and
    // a price of 100, 30 carry over.
    divine -= GetSubDivineRequire();
    SetLevels(_mainLevel, _subLevel + 1);
    Grow();
    PayExp(cost);
}

void CultivationLadder::SetLevels(int main, int sub) {
    _mainLevel = std::max(0, std::min(main, GetLevelData()->GetMainLevelMax() - 1));
    _subLevel = std::max(0, std::min(sub, GetLevelData()->GetSubLevelMax() - 1));
    CalculateCultivationValue();
}

// For a price of 1012, a step is 40.48: a short one gives 40 and a long one 202, as rounding down
// follows the multiplication. Each point costs one experience.
void CultivationLadder::CalculateCultivationValue() {
    constexpr float ShortsPerLevel = 25, ShortsPerLong = 5;
    const float step = static_cast<float>(GetSubDivineRequire()) / ShortsPerLevel;
    longDivineUp = longDivineCost = static_cast<int>(std::floor(step * ShortsPerLong));
    shortDivineUp = shortDivineCost = static_cast<int>(std::floor(step));
    mainLevelUpCost = GetMainDivineRequire();
    subLevelUpCost = longDivineCost;
}

} // namespace Zorvan::Game
