/*
 * Checks armor against a list of chosen suites, comparing source branches.
 */
#include "game/cultivation/CultivateItemFilter.h"

#include <algorithm>

#include "game/cultivation/CultivateItemComparer.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/Suite.h"

namespace Zorvan::Game {

bool SuiteItemFilterLeaf::CanPass(ItemAbility* item) {
    if (suites.empty()) return true;
    const ArmorLeaf* armor = CultivateItemComparerLeaf::GetArmor(item);
    // No armor, or armor without a suite, leaves this null, and the item is then rejected.
    const FSuiteData* suite = armor ? armor->defineData->suiteDefineData : nullptr;
    return suite && std::find(suites.begin(), suites.end(), suite->sourceBranch) != suites.end();
}

} // namespace Zorvan::Game
