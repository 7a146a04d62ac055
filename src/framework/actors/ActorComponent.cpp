/*
 * Registers the common component class, which adds no behaviour of its own.
 */
#include "framework/actors/ActorComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(ActorComponent);

} // namespace Zorvan::Runtime
