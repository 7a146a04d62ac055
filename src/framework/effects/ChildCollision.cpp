/*
 * Registers ChildCollision with the engine; its forwarding methods are inline.
 */
#include "framework/effects/ChildCollision.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(ChildCollision);

} // namespace Zorvan::Runtime
