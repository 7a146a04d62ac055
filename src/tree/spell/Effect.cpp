/*
 * Registers the base class of effect sources and adds no behaviour.
 */
#include "tree/spell/Effect.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EffectSourceBranch);

} // namespace Zorvan::Game
