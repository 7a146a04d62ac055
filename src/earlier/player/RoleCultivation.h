#pragma once

#include <cstdint>
#include <string>

#include "earlier/wares/RoleAffixGenerator.h"
#include "framework/basics/PercentInt.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/saves/CultivateArchive.h"

namespace Zorvan::Game::Earlier {

/// A role's place on the ladder of cultivation. The player turns experience into divine points, and pays both for each
/// step. Every change is saved at once. It also stands behind the legendries of the role's promotions.
class RoleCultivation : public RoleAffixGenerator {
    ZORVAN_CLASS(RoleCultivation, RoleAffixGenerator)
public:
    Ptr<RoleCultivationLevelData> cultivationLevelData;
    Ptr<Role> owner;
    std::int64_t divine = 0; ///< Collected towards the next sub level.

    // The divine points that are gained and the experience that is paid, at the present level.
    int shortDivineUp = 10, shortDivineCost = 10;
    int longDivineUp = 100, longDivineCost = 100;
    int mainLevelUpCost = 1000, subLevelUpCost = 100;

    using RoleAffixGenerator::Init;
    void Init(Role& newOwner);
    void InitSource(Role& newOwner) { owner = &newOwner; }

    int GetDisplayDivine() const { return static_cast<int>(divine); }
    void AddDivine(int value) { divine += value; }
    /// Both count from 0. At the last main level the sub level reads as the last one.
    int GetMainLevel() const { return _mainLevel; }
    int GetSubLevel() const;
    void SetMainLevel(int value);
    void SetSubLevel(int value);
    std::string GetLevelName() const;

    bool IsMainLevelFull() const;
    /// Returns whether it stands on the last step of its main level.
    bool CanMainLevelUp() const;
    bool CanSubLevelUp() const { return divine >= GetSubDivineRequire(); }
    int GetSubDivineRequire() const { return GetSubDivineRequire(_mainLevel, _subLevel); }
    int GetSubDivineRequire(int main, int sub) const { return cultivationLevelData->GetDivineRequire(main, sub); }
    int GetMainDivineRequire() const { return GetMainDivineRequire(_mainLevel); }
    int GetMainDivineRequire(int main) const;
    PercentInt GetDivinePercent() const;
    std::string GetDivinePercentString() const;

    bool IsShortCultivateExpEnough() const { return HasExp(shortDivineCost); }
    bool IsLongCultivateExpEnough() const { return HasExp(longDivineCost); }
    bool IsMainLevelUpExpEnough() const { return HasExp(mainLevelUpCost); }
    bool IsSubLevelUpExpEnough() const { return HasExp(subLevelUpCost); }

    // These four do nothing when the player cannot pay, or when the ladder has no such step.
    void ShortCultivate();
    void LongCultivate();
    void SubLevelUp();
    void MainLevelUp();
    void Cultivate(int divineUp, int expCost);
    /// Works out the gains and prices of the present level, and the attributes that the role has there.
    void CalculateCultivationValue();

    void Read(const RoleCultivationArchive& archive);
    void Write(RoleCultivationArchive& archive) const { archive = {divine, _mainLevel, _subLevel}; }

    LegendrySource* FindLegendrySource(const Item* item) const override;
    using RoleAffixGenerator::FillWareDescription;
    void FillWareDescription(WareDescriptionStream& target) const override;

private:
    int _mainLevel = 0, _subLevel = 0;

    static bool HasExp(int cost);
    static void PayAndSave(int expCost);
    void SetLevels(int main, int sub);
};

} // namespace Zorvan::Game::Earlier
