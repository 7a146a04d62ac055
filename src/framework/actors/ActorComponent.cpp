#include "framework/actors/ActorComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(ActorComponent) {}
ZORVAN_DESCRIBE(GridChildAligner) {}

} // namespace Zorvan::Runtime
