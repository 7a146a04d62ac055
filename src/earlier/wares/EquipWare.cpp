/*
 * Moves equipment up step by step and handles the materials for it. CheckStuff and CostStuff find
 * the price from the current _level and _subLevel, so both belong before Upgrade, which changes
 * these and then calls the hooks of the subclass.
 */
#include "earlier/wares/EquipWare.h"

#include "earlier/player/PlayerInventory.h"
#include "earlier/wares/RoleAffix.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WareUpgrade.h"

namespace Zorvan::Game::Earlier {

std::vector<WareSourceCounter> EquipWare::GetNextStuffs() const {
    return source->upgrade ? source->upgrade->GetUpgradeStuffs(_level, _subLevel) : WareUpgrade::Stuffs();
}

bool EquipWare::CheckStuff() const {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory && inventory->HasStuffs(GetNextStuffs());
}

void EquipWare::CostStuff(float scale) {
    if (group && group->inventory) group->inventory->CostStuffs(GetNextStuffs(), scale);
}

EquipWareUpgradeResult EquipWare::Upgrade() {
    EquipWareUpgradeResult result;
    // At the last level, nothing changes and the result stays empty.
    if (_level >= mainLevelMax) return result;
    // Raise the level first: UpgradeOneLevel sets a weapon's ranks by the new level.
    const bool reachesLevel = ++_subLevel == subLevelMax;
    if (reachesLevel) {
        ++_level;
        _subLevel = 0;
    }
    UpgradeOneLevel(result);
    // From level 1 and sub level 3, a step leads to 2 and 0 and calls UpgradeMainLevel. From 4 and
    // 3, it leads to 5 and 0 and calls UpgradeFinalLevel instead.
    if (_level == mainLevelMax)
        UpgradeFinalLevel(result);
    else if (reachesLevel)
        UpgradeMainLevel(result);
    if (roleAffix) roleAffix->Refresh();
    return result;
}

void EquipWare::Read(const EquipWareArchive& archive) {
    _level = ClampSaved(archive.level, 0, mainLevelMax, "a ware's level");
    // Needs the _level read above: the last level has no sub levels, so the range is 0 to 0 there
    // and 0 to 3 below it.
    _subLevel = ClampSaved(archive.subLevel, 0, _level == mainLevelMax ? 0 : subLevelMax - 1, "a ware's sub level");
}

void EquipWare::Write(EquipWareArchive& archive) const {
    Ware::Write(archive);
    archive.level = _level;
    archive.subLevel = _subLevel;
}

} // namespace Zorvan::Game::Earlier
