/*
 * Registers the _speed field; the accessors are in the header.
 */
#include "earlier/spells/SpeedControlSpell.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SpeedControlSpell, _speed);

} // namespace Zorvan::Game::Earlier
