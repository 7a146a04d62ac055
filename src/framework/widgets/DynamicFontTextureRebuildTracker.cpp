/*
 * Registers a component that has no fields to describe.
 */
#include "framework/widgets/DynamicFontTextureRebuildTracker.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(DynamicFontTextureRebuildTracker);

} // namespace Zorvan::Runtime
