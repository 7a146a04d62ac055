/*
 * Registers the base component for spells on existing objects.
 */
#include "tree/spell/IntentSpell.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(IntentSpellBranch);

} // namespace Zorvan::Game
