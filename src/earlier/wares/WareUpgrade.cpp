/*
 * Turns the price lists of the upgrade steps into running totals per material, from which the
 * refund for a dissolved ware is looked up. Init walks through the steps in order and lets
 * CountStuff add each price to the total of its material. The price of the next step is read
 * directly from the content, but the refunds need Init to have run first.
 */
#include "earlier/wares/WareUpgrade.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(UpgradeStuffGroup, stuffs);
ZORVAN_RECORD(SubLevelUpgradeRequire, subLevelStuffGroup);
ZORVAN_FIELDS(WareUpgrade, _levelStuffRequire, _qualityStuffDissolve);

void WareUpgrade::Init() {
    // Without this, a second call would add each price again.
    _stuffLevelCountDict.clear();
    for (std::size_t level = 0; level < _levelStuffRequire.size(); ++level) {
        const std::vector<UpgradeStuffGroup>& steps = _levelStuffRequire[level].subLevelStuffGroup;
        // Steps beyond subLevelMax are ignored, because a row of totals has no place for them.
        for (std::size_t step = 0; step < steps.size() && step < EquipWare::subLevelMax; ++step)
            for (const WareSourceCounter& stuff : steps[step].stuffs) CountStuff(stuff, level, step);
    }
}

void WareUpgrade::CountStuff(const WareSourceCounter& stuff, std::size_t level, std::size_t step) {
    const auto found = std::ranges::find(_stuffLevelCountDict, stuff.source, &RunningTotal::stuff);
    RunningTotal& total = found == _stuffLevelCountDict.end() ? _stuffLevelCountDict.emplace_back() : *found;
    total.stuff = stuff.source;
    while (total.levels.size() <= level) total.levels.emplace_back().fill(total.whole);
    // For prices of 2 at step 0 and 3 at step 2 of the first level, its row becomes 2, 0, 5, 0. A
    // row for the next level starts with 5 in each place.
    total.whole += stuff.count;
    total.levels[level][step] = total.whole;
}

WareUpgrade::Stuffs WareUpgrade::GetUpgradeStuffs(int level, int subLevel) const {
    using CollectionExtention::Get;
    return Get(Get(_levelStuffRequire, level).subLevelStuffGroup, subLevel).stuffs;
}

WareUpgrade::Stuffs WareUpgrade::GetLevelDissolveStuffs(int level, int subLevel) const {
    Stuffs stuffs;
    for (const RunningTotal& total : _stuffLevelCountDict) {
        // A material has no rows after the last level that needs it, so its whole total applies
        // there.
        const int spent = level < std::ssize(total.levels)
                              ? CollectionExtention::Get(CollectionExtention::Get(total.levels, level), subLevel)
                              : total.whole;
        if (spent >= 1) stuffs.push_back({total.stuff, spent});
    }
    return stuffs;
}

WareUpgrade::Stuffs WareUpgrade::GetDissolveStuffs(ItemQuality quality, int level, int subLevel) const {
    Stuffs stuffs = GetLevelDissolveStuffs(level, subLevel);
    // The division rounds down, so 7 becomes 5. This happens before the merge, which keeps the
    // materials for quality unreduced.
    if (!stuffs.empty()) stuffs.front().count = stuffs.front().count * 4 / 5;
    WareSourceListFunction::Merge(stuffs,
                                  CollectionExtention::Get(_qualityStuffDissolve, static_cast<int>(quality)).stuffs);
    return stuffs;
}

WareUpgrade::Stuffs WareUpgrade::GetDissolveStuffs(const Ware& ware) const {
    // For a ware that was never upgraded, this gives the level -1, for which nothing has been spent.
    if (ware.GetSubLevel() == 0)
        return GetDissolveStuffs(ware.GetQuality(), ware.GetLevel() - 1, EquipWare::subLevelMax - 1);
    return GetDissolveStuffs(ware.GetQuality(), ware.GetLevel(), ware.GetSubLevel() - 1);
}

} // namespace Zorvan::Game::Earlier
