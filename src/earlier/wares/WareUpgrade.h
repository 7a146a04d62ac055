#pragma once

#include <array>
#include <vector>

#include "earlier/wares/EquipWare.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

/// Lists the materials of one step, or of one refund.
struct UpgradeStuffGroup {
    std::vector<WareSourceCounter> stuffs;

    static void Describe(RecordBuilder<UpgradeStuffGroup>& record);
};

/// Lists the materials of the four steps of one level.
struct SubLevelUpgradeRequire {
    std::vector<UpgradeStuffGroup> subLevelStuffGroup;

    static void Describe(RecordBuilder<SubLevelUpgradeRequire>& record);
};

/// Knows what upgrading a ware costs, and what dissolving it gives back. Many sources may share one table.
class WareUpgrade : public SourceComponent {
    ZORVAN_CLASS(WareUpgrade, SourceComponent)
public:
    using Stuffs = std::vector<WareSourceCounter>;

    /// Works out the running totals anew.
    void Init();
    /// Returns the materials of the step from that level; there are none outside the table.
    Stuffs GetUpgradeStuffs(int level, int subLevel) const;
    /// Returns the running total of each material at a step.
    Stuffs GetLevelDissolveStuffs(int level, int subLevel) const;
    /// Returns what dissolving gives back: the materials spent, less a fifth of the first, and the quality's refund.
    Stuffs GetDissolveStuffs(ItemQuality quality, int level, int subLevel) const;
    Stuffs GetDissolveStuffs(const Ware& ware) const;

private:
    /// How much of a material has been spent. A step that does not ask for it keeps the total with which its level
    /// began.
    struct RunningTotal {
        Ptr<WareSource> stuff;
        int whole = 0;
        std::vector<std::array<int, EquipWare::subLevelMax>> levels;
    };
    std::vector<SubLevelUpgradeRequire> _levelStuffRequire;
    std::vector<UpgradeStuffGroup> _qualityStuffDissolve; ///< By quality, from normal upwards.
    std::vector<RunningTotal> _stuffLevelCountDict;       ///< In the order in which the table first names them.

    void CountStuff(const WareSourceCounter& stuff, std::size_t level, std::size_t step);
};

} // namespace Zorvan::Game::Earlier
