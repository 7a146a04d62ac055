#include "game/saves/CultivateArchive.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCultivateEquipInventoryArchive, weapon, head, body, hand, foot, accessory);
ZORVAN_RECORD(RoleCultivationArchive, divine, mainLevel, subLevel);
ZORVAN_RECORD(FHeroCultivateArchive, source, inventory, divineState);
ZORVAN_FIELDS(CultivateArchiveContent, heroes);

} // namespace Zorvan::Game
