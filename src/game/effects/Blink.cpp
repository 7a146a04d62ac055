/*
 * Registers the settings class of the blink, which adds no fields.
 */
#include "game/effects/Blink.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BlinkSourceBranch);

} // namespace Zorvan::Game
