/*
 * Registers a marker that has no fields and arranges nothing itself.
 */
#include "framework/widgets/GridChildAligner.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(GridChildAligner);

} // namespace Zorvan::Runtime
