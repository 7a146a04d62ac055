/*
 * Lists spells as the one described field of an AnimationSpellGroup.
 */
#include "earlier/spells/AnimationSpellGroup.h"

#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(AnimationSpellGroup, spells);

} // namespace Zorvan::Game::Earlier
