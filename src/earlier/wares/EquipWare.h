#pragma once

#include <string>
#include <vector>

#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSourceCounter.h"

namespace Zorvan::Game::Earlier {

struct EquipWareArchive;

/// The kinds of equipment. Only GetEquipId uses them.
enum class EquipWareGroupId { weapon, armor, amulet, ring, treasure };

/// How an upgrade has changed one bonus of a ware. If the bonus is new, beforeValue is empty.
struct AffixUpgradeResult {
    std::string name, beforeValue, afterValue;
};

/// Everything that one upgrade of a ware has changed.
struct EquipWareUpgradeResult {
    AffixUpgradeResult mainResult;
    std::vector<AffixUpgradeResult> subResults, newResults;
};

/// A weapon or a piece of armor that the player owns. The player upgrades it step by step and pays each step with
/// materials. Four steps make a level.
class EquipWare : public Ware {
    ZORVAN_CLASS(EquipWare, Ware)
public:
    static constexpr int mainLevelMax = 5, subLevelMax = 4;

    /// Always returns `weapon`, also for armor. Nothing calls this function.
    EquipWareGroupId GetEquipId() const { return EquipWareGroupId::weapon; }
    int GetLevel() const override { return _level; }
    void SetLevel(int value) override { _level = value; }
    int GetSubLevel() const override { return _subLevel; }
    void SetSubLevel(int value) override { _subLevel = value; }

    /// Returns whether the player has the materials for the next upgrade step.
    bool CheckStuff() const;
    /// Takes the materials for the next upgrade step from the player. `scale` multiplies their amounts.
    void CostStuff(float scale = 1);
    /// Upgrades the ware by one step. Call CostStuff before, and save the player's inventory afterwards.
    EquipWareUpgradeResult Upgrade();

    void Read(const EquipWareArchive& archive);
    void Write(EquipWareArchive& archive) const;

protected:
    /// Called for each upgrade step. A subclass raises the ware's bonuses here, and writes the changes to `result`.
    virtual void UpgradeOneLevel(EquipWareUpgradeResult& result) {}
    /// Called after UpgradeOneLevel if the upgrade step has completed a level, unless it was the last level.
    virtual void UpgradeMainLevel(EquipWareUpgradeResult& result) {}
    /// Called after UpgradeOneLevel if the upgrade step has completed the last level.
    virtual void UpgradeFinalLevel(EquipWareUpgradeResult& result) {}

private:
    int _level = 0, _subLevel = 0;

    /// Returns the materials that the next upgrade step costs.
    std::vector<WareSourceCounter> GetNextStuffs() const;
};

} // namespace Zorvan::Game::Earlier
