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
    /// Returns the materials that were spent on a ware up to and including the given upgrade step. If this step doesn't
    /// need a material, the amount of that material only includes the previous levels.
    Stuffs GetLevelDissolveStuffs(int level, int subLevel) const;
    /// Returns the materials that the player gets for dissolving a ware. These are the materials from
    /// GetLevelDissolveStuffs, but only 80 percent of the first one. The ware's quality adds further materials.
    Stuffs GetDissolveStuffs(ItemQuality quality, int level, int subLevel) const;
    Stuffs GetDissolveStuffs(const Ware& ware) const;

private:
    /// The amount of one material that a ware has cost after each upgrade step. If a step doesn't need the material,
    /// the amount for this step only includes the previous levels.
    struct RunningTotal {
        Ptr<WareSource> stuff;
        int whole = 0;
        std::vector<std::array<int, EquipWare::subLevelMax>> levels;
    };
    std::vector<SubLevelUpgradeRequire> _levelStuffRequire;
    /// The materials that the player gets for the quality of a dissolved ware, in addition to those for its upgrades.
    /// The first entry is for normal quality.
    std::vector<UpgradeStuffGroup> _qualityStuffDissolve;
    /// One entry for each material that upgrades need. The material that is needed first comes first.
    std::vector<RunningTotal> _stuffLevelCountDict;

    void CountStuff(const WareSourceCounter& stuff, std::size_t level, std::size_t step);
};

} // namespace Zorvan::Game::Earlier
