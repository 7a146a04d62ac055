/*
 * Registers the settings that counting spells share, without further logic.
 */
#include "tree/spell/ProcedureCount.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FProcedureCountData);

} // namespace Zorvan::Game
