/*
 * Contains one type description with an empty body.
 */
#include "framework/widgets/EffectState.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(DynamicFontTextureRebuildTracker) {}

} // namespace Zorvan::Runtime
