/*
 * Lists the fields of each item record by name, which ties the keys in save files to the names of
 * the members.
 */
#include "game/items/equipment/ItemArchive.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FStableEquipArchive, source, guid, mainLevel, subLevel, dropDate, flags);
ZORVAN_RECORD(FArmorAttributeArchive, symbol, rank);
ZORVAN_RECORD(FArmorArchive, source, guid, mainLevel, subLevel, potential, potentialMax, main, subs, dropDate, flags);
ZORVAN_RECORD(FCraftArchive, source, amount);

} // namespace Zorvan::Game
