/*
 * Lists the fields of the damage tag types for describing.
 */
#include "game/damage/DamageTag.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(DamageTagAsset, _tag);
ZORVAN_RECORD(FDamageHitData, tags);

} // namespace Zorvan::Game
