#include "framework/actors/SourceComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(SourceComponent) {}

} // namespace Zorvan::Runtime
