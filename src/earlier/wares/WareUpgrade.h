#pragma once

#include <array>
#include <vector>

#include "earlier/wares/EquipWare.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

/// A list of materials: the price of one upgrade step, or a part of what the player gets for dissolving a ware.
struct UpgradeStuffGroup {
    std::vector<WareSourceCounter> stuffs;

    static void Describe(RecordBuilder<UpgradeStuffGroup>& record);
};

/// The prices of the four upgrade steps that make up one level.
struct SubLevelUpgradeRequire {
    std::vector<UpgradeStuffGroup> subLevelStuffGroup;

    static void Describe(RecordBuilder<SubLevelUpgradeRequire>& record);
};

/// What upgrading a ware costs, and what the player gets back by dissolving it. Several kinds of ware can share one
/// WareUpgrade.
class WareUpgrade : public SourceComponent {
    ZORVAN_CLASS(WareUpgrade, SourceComponent)
public:
    using Stuffs = std::vector<WareSourceCounter>;

    /// Calculates how much of each material the upgrade steps cost in total.
    void Init();
    /// Returns the materials that the next upgrade step costs for a ware of the given level. The list is empty if there
    /// is no further step.
    Stuffs GetUpgradeStuffs(int level, int subLevel) const;
    /// Returns how much of each material a ware has cost when it has completed the given upgrade step.
    Stuffs GetLevelDissolveStuffs(int level, int subLevel) const;
    /// Returns what the player gets for dissolving a ware: 80 percent of the first material that its upgrades have
    /// cost, all of the other materials, and a refund for its quality.
    Stuffs GetDissolveStuffs(ItemQuality quality, int level, int subLevel) const;
    Stuffs GetDissolveStuffs(const Ware& ware) const;

private:
    /// Holds for each upgrade step how much of one material the ware has cost after that step. If a step doesn't need
    /// the material, its number is the cost up to the end of the previous level.
    struct RunningTotal {
        Ptr<WareSource> stuff;
        int whole = 0;
        std::vector<std::array<int, EquipWare::subLevelMax>> levels;
    };
    std::vector<SubLevelUpgradeRequire> _levelStuffRequire;
    /// Extra materials for dissolving a ware, which depend only on the ware's quality. One entry for each quality, from
    /// normal upwards.
    std::vector<UpgradeStuffGroup> _qualityStuffDissolve;
    /// One entry for each material that upgrades need. The material that is needed first comes first.
    std::vector<RunningTotal> _stuffLevelCountDict;

    void CountStuff(const WareSourceCounter& stuff, std::size_t level, std::size_t step);
};

} // namespace Zorvan::Game::Earlier
