#pragma once

#include <cstdint>
#include <string>

#include "framework/basics/PercentInt.h"
#include "game/cultivation/RoleCultivationLevelData.h"

namespace Zorvan::Game {

/// The levels that a hero has climbed between runs, and the steps to the next ones. Experience buys divine points, and
/// these buy sub levels. After the last sub level, experience alone buys the next main level. A step that the player
/// can't pay for does nothing. Levels count from 0.
class CultivationLadder {
public:
    /// The divine points that the player has collected for the next sub level.
    std::int64_t divine = 0;

    // Gains are in divine points, and costs in experience. All belong to the present level.
    int shortDivineUp = 10, shortDivineCost = 10;
    int longDivineUp = 100, longDivineCost = 100;
    int mainLevelUpCost = 1000, subLevelUpCost = 100;

    virtual ~CultivationLadder() = default;
    /// Returns the names of the levels and the formula for their prices.
    virtual RoleCultivationLevelData* GetLevelData() const = 0;

    int GetMainLevel() const { return _mainLevel; }
    void SetMainLevel(int value);
    /// Returns the sub level. At the last main level that is always the last one.
    int GetSubLevel() const;
    void SetSubLevel(int value);
    std::string GetLevelName() const;
    bool IsMainLevelFull() const;
    /// Returns whether the hero stands on the last sub level of a main level.
    bool CanMainLevelUp() const;
    bool CanSubLevelUp() const { return divine >= GetSubDivineRequire(); }
    void AddDivine(std::int64_t value) { divine += value; }
    int GetDisplayDivine() const { return static_cast<int>(divine); }
    PercentInt GetDivinePercent() const;
    /// Returns how much of the way to the next level is done. The last sub level asks for no more points: from there it
    /// is complete.
    PercentInt GetProgress() const { return CanMainLevelUp() ? PercentInt(1, 1) : GetDivinePercent(); }
    /// Returns the progress in whole percent.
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
    /// Adds divine points and pays for them. The caller has checked that the player has the experience.
    void Cultivate(int divineUp, int expCost);

protected:
    int _mainLevel = 0, _subLevel = 0;

    /// Returns the player's experience.
    virtual std::int64_t GetExp() const = 0;
    /// Takes experience from the player, and saves that together with what was bought.
    virtual void PayExp(std::int64_t value) = 0;
    /// Gives the hero the attributes of the present level.
    virtual void Grow() = 0;

    /// Stores the nearest levels that the ladder has, and works out the gains and costs there.
    void SetLevels(int main, int sub);
    /// Works out the gains and costs at the present level.
    void CalculateCultivationValue();
};

} // namespace Zorvan::Game
