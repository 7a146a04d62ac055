#pragma once

#include <cstdint>
#include <string>

#include "framework/basics/PercentInt.h"
#include "game/cultivation/RoleCultivationLevelData.h"

namespace Zorvan::Game {

/// The levels to which the player has raised a hero between runs, and the operations to raise them further. The player
/// exchanges experience for divine points. Each sub-level costs divine points and experience. After the last sub-level,
/// the next main level costs only experience. An operation that the player cannot pay for does nothing. Levels begin at
/// 0.
class CultivationLadder {
public:
    /// The divine points that are already collected for the next sub-level.
    std::int64_t divine = 0;

    // The player buys divine points with experience, in short or long steps. The fields ending in DivineUp say how many
    // points a step gives. The fields ending in Cost say how much experience a step or a new level costs.
    int shortDivineUp = 10, shortDivineCost = 10;
    int longDivineUp = 100, longDivineCost = 100;
    int mainLevelUpCost = 1000, subLevelUpCost = 100;

    virtual ~CultivationLadder() = default;
    /// Returns the table with the names and the prices of the levels.
    virtual RoleCultivationLevelData* GetLevelData() const = 0;

    int GetMainLevel() const { return _mainLevel; }
    void SetMainLevel(int value);
    /// Returns the sub-level. At the last main level, this is always the last sub-level.
    int GetSubLevel() const;
    void SetSubLevel(int value);
    std::string GetLevelName() const;
    bool IsMainLevelFull() const;
    /// Returns true if the hero has reached the last sub-level of the main level.
    bool CanMainLevelUp() const;
    bool CanSubLevelUp() const { return divine >= GetSubDivineRequire(); }
    void AddDivine(std::int64_t value) { divine += value; }
    int GetDisplayDivine() const { return static_cast<int>(divine); }
    /// Returns how many divine points are collected, out of the price of the next step. At the last main level, returns
    /// 1 out of 1.
    PercentInt GetDivinePercent() const;
    /// Returns the value of GetDivinePercent as a text in whole percent.
    std::string GetDivinePercentString() const;
    int GetSubDivineRequire() const { return GetSubDivineRequire(_mainLevel, _subLevel); }
    int GetSubDivineRequire(int main, int sub) const { return GetLevelData()->GetDivineRequire(main, sub); }
    int GetMainDivineRequire() const { return GetMainDivineRequire(_mainLevel); }
    int GetMainDivineRequire(int main) const;

    bool IsShortCultivateExpEnough() const { return GetExp() >= shortDivineCost; }
    bool IsLongCultivateExpEnough() const { return GetExp() >= longDivineCost; }
    bool IsMainLevelUpExpEnough() const { return GetExp() >= mainLevelUpCost; }
    bool IsSubLevelUpExpEnough() const { return GetExp() >= subLevelUpCost; }

    void ShortCultivate();
    void LongCultivate();
    void MainLevelUp();
    void SubLevelUp();
    /// Adds divine points and takes the experience for them. Does not check whether the player has enough experience.
    void Cultivate(int divineUp, int expCost);

protected:
    int _mainLevel = 0, _subLevel = 0;

    /// Returns the player's experience.
    virtual std::int64_t GetExp() const = 0;
    /// Takes `value` experience from the player. Then saves the player's experience and the hero's level.
    virtual void PayExp(std::int64_t value) = 0;
    /// Sets the hero's attributes to the values for the current level.
    virtual void Grow() = 0;

    /// Sets the main level and the sub-level, and limits both to the levels that exist. Then calculates the gains and
    /// costs.
    void SetLevels(int main, int sub);
    /// Calculates the gains and costs for the current level: all fields whose names end in DivineUp or Cost.
    void CalculateCultivationValue();
};

} // namespace Zorvan::Game
