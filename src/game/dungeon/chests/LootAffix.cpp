/*
 * Registers the base class for assets that create loot affixes.
 */
#include "game/dungeon/chests/LootAffix.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(LootAffixSourceAsset);

} // namespace Zorvan::Game
