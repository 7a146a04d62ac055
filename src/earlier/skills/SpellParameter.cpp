/*
 * Lists key and spell as the described fields of a SpellParameter.
 */
#include "earlier/skills/SpellParameter.h"

#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SpellParameter, key, spell);

} // namespace Zorvan::Game::Earlier
