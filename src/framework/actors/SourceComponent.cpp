/*
 * Registers the component type, which adds no fields of its own.
 */
#include "framework/actors/SourceComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(SourceComponent);

} // namespace Zorvan::Runtime
