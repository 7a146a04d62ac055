/*
 * Registers Play, Stop and Pause as methods for content to call.
 */
#include "framework/actors/PlayableComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(PlayableComponent) { ZORVAN_METHODS(Play, Stop, Pause); }

} // namespace Zorvan::Runtime
