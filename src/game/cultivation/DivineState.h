#pragma once

#include <cstdint>
#include <string>

#include "framework/basics/PercentInt.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CultivateArchiveSerializer;

/// How far a class of heroes has been cultivated. Experience buys divine points, and these buy sub levels. After the
/// last sub level, experience alone buys the next main level. A step that the player can't pay for does nothing.
class DivineStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(DivineStateLeaf, SkillLeaf)
public:
    /// The divine points that the player has collected for the next sub level.
    std::int64_t divine = 0;

    RoleCultivationLevelData* GetLevelData() const { return RoleCultivationLevelData::Get(); }

    int GetMainLevel() const { return _mainLevel; }
    void SetMainLevel(int value);
    /// Returns the sub level. At the last main level that is always the last one.
    int GetSubLevel() const;
    void SetSubLevel(int value);
    std::string GetLevelName() const;
    bool IsMainLevelFull() const;
    bool CanMainLevelUp() const;
    bool CanSubLevelUp() const { return divine >= GetSubDivineRequire(); }
    void AddDivine(std::int64_t value) { divine += value; }
    int GetDisplayDivine() const { return static_cast<int>(divine); }
    PercentInt GetDivinePercent() const;
    std::string GetDivinePercentString() const;
    int GetSubDivineRequire() const { return GetSubDivineRequire(_mainLevel, _subLevel); }
    int GetSubDivineRequire(int main, int sub) const;
    int GetMainDivineRequire() const { return GetMainDivineRequire(_mainLevel); }
    int GetMainDivineRequire(int main) const;

    // The gain of a short cultivation is in divine points, and all costs are in experience.

    int GetShortDivineUp() const { return shortDivineUp; }
    int GetShortDivineCost() const { return shortDivineCost; }
    int GetLongDivineCost() const { return longDivineCost; }
    int GetMainLevelUpCost() const { return mainLevelUpCost; }
    int GetSubLevelUpCost() const { return subLevelUpCost; }
    bool IsShortCultivateExpEnough() const { return HasExp(shortDivineCost); }
    bool IsLongCultivateExpEnough() const { return HasExp(longDivineCost); }
    bool IsMainLevelUpExpEnough() const { return HasExp(mainLevelUpCost); }
    bool IsSubLevelUpExpEnough() const { return HasExp(subLevelUpCost); }

    void ShortCultivate();
    void LongCultivate();
    void MainLevelUp();
    void SubLevelUp();
    /// Adds divine points and pays for them. The caller has checked that the player has the experience.
    void Cultivate(int divineUp, int expCost);
    /// Takes experience from the player. The gain is saved first, in the Cultivate file, and the payment after it, in
    /// the Craft file.
    void PayExp(std::int64_t value);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    /// Reads the saved record. Levels that the table doesn't have are reduced to the highest.
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);
    /// Resets the levels and the points to 0.
    void Reset() { Load(0, 0, 0); }

private:
    int _mainLevel = 0, _subLevel = 0;
    int shortDivineUp = 10, shortDivineCost = 10, longDivineUp = 100, longDivineCost = 100;
    int mainLevelUpCost = 1000, subLevelUpCost = 100;

    static bool HasExp(int cost);
    void Load(std::int64_t points, int main, int sub);
    void CalculateCultivationValue();
};

} // namespace Zorvan::Game
