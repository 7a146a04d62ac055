/*
 * Registers the two branch classes, which add no behaviour here.
 */
#include "game/items/BattleEquip.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BattleEquipBranch, BattleEquipSourceBranch);

} // namespace Zorvan::Game
