/*
 * Hands the top component class for a scene's screens to the engine's registration macro.
 */
#include "tree/widget/HUD.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EngineHUDChunk);

} // namespace Zorvan::Game
