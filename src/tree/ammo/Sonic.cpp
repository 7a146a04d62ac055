/*
 * Describes SonicBranch with its leaf as the field sonicPointer, and registers SonicSourceBranch.
 */
#include "tree/ammo/Sonic.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SonicBranch) { type.Field("sonicPointer", &SonicBranch::leaf); }
ZORVAN_REGISTER(SonicSourceBranch);

} // namespace Zorvan::Game
