#pragma once

#include <string>
#include <vector>

#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSourceCounter.h"

namespace Zorvan::Game::Earlier {

struct EquipWareArchive;

/// Names the kinds of equipment.
enum class EquipWareGroupId { weapon, armor, amulet, ring, treasure };

/// Tells how an upgrade has changed one affix. A new affix has no value before.
struct AffixUpgradeResult {
    std::string name, beforeValue, afterValue;
};

/// Lists all that one upgrade has changed.
struct EquipWareUpgradeResult {
    AffixUpgradeResult mainResult;
    std::vector<AffixUpgradeResult> subResults, newResults;
};

/// A ware that is upgraded step by step, with materials. Four steps make a level.
class EquipWare : public Ware {
    ZORVAN_CLASS(EquipWare, Ware)
public:
    static constexpr int mainLevelMax = 5, subLevelMax = 4;

    EquipWareGroupId GetEquipId() const { return EquipWareGroupId::weapon; }
    int GetLevel() const override { return _level; }
    void SetLevel(int value) override { _level = value; }
    int GetSubLevel() const override { return _subLevel; }
    void SetSubLevel(int value) override { _subLevel = value; }

    /// Returns whether the player has the materials for the next step.
    bool CheckStuff() const;
    void CostStuff(float scale = 1);
    /// Takes one step. The caller checks, pays and saves.
    EquipWareUpgradeResult Upgrade();

    void Read(const EquipWareArchive& archive);
    void Write(EquipWareArchive& archive) const;

protected:
    /// Every step calls the first; one that reaches a level then calls the second, or at the last level the third.
    virtual void UpgradeOneLevel(EquipWareUpgradeResult& result) {}
    virtual void UpgradeMainLevel(EquipWareUpgradeResult& result) {}
    virtual void UpgradeFinalLevel(EquipWareUpgradeResult& result) {}

private:
    int _level = 0, _subLevel = 0;

    std::vector<WareSourceCounter> GetNextStuffs() const;
};

} // namespace Zorvan::Game::Earlier
