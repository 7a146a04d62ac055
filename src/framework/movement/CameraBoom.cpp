/*
 * Registers CameraBoom, which has no behavior of its own.
 */
#include "framework/movement/CameraBoom.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(CameraBoom);

} // namespace Zorvan::Runtime
