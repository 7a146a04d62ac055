#pragma once

#include <cstdint>
#include <string>

#include "framework/basics/PercentInt.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CultivateArchiveSerializer;

/// Where a hero stands on the ladder of cultivation. Exp buys divine points, and those buy sub levels; at the last sub
/// level, exp alone buys the next main level. What cannot be paid does not happen.
class DivineStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(DivineStateLeaf, SkillLeaf)
public:
    RoleCultivationLevelData* GetLevelData() const { return RoleCultivationLevelData::Get(); }

    int GetMainLevel() const { return _mainLevel; }
    void SetMainLevel(int value);
    /// The last one at the last main level, whatever is stored.
    int GetSubLevel() const;
    void SetSubLevel(int value);
    std::string GetLevelName() const;
    bool IsMainLevelFull() const;
    bool CanMainLevelUp() const;
    bool CanSubLevelUp() const { return divine >= GetSubDivineRequire(); }

    std::int64_t divine = 0;
    void AddDivine(std::int64_t value) { divine += value; }
    int GetDisplayDivine() const { return static_cast<int>(divine); }
    PercentInt GetDivinePercent() const;
    std::string GetDivinePercentString() const;
    int GetSubDivineRequire() const { return GetSubDivineRequire(_mainLevel, _subLevel); }
    int GetSubDivineRequire(int main, int sub) const;
    int GetMainDivineRequire() const { return GetMainDivineRequire(_mainLevel); }
    int GetMainDivineRequire(int main) const;

    // Gains in divine points, costs in exp.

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
    /// Without asking whether the exp is there.
    void Cultivate(int divineUp, int expCost);
    /// Saves the gain in the Cultivate file, and only then the payment in the Craft file.
    void PayExp(std::int64_t value);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    /// Levels beyond the table are cut back.
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);
    /// Back to the foot of the ladder.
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
