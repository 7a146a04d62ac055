/*
 * Describes the saved form of the hero classes and limits the amounts in it.
 */
#include "game/saves/CultivateArchive.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCultivateEquipInventoryArchive, weapon, head, body, hand, foot, accessory);
ZORVAN_RECORD(RoleCultivationArchive, divine, mainLevel, subLevel);
ZORVAN_RECORD(FHeroCultivateArchive, source, inventory, divineState);
ZORVAN_FIELDS(CultivateArchiveContent, heroes);

void CultivateArchiveContent::BringIntoRange() {
    // The type is named because 0 and the limit are of type int, while divine has 64 bits. A value
    // of -5 becomes 0.
    for (FHeroCultivateArchive& hero : heroes)
        hero.divineState.divine = std::clamp<std::int64_t>(hero.divineState.divine, 0, LargestAmount);
}

} // namespace Zorvan::Game
