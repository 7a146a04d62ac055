/*
 * Registers a component that has no fields or behavior of its own.
 */
#include "framework/widgets/CloseButton.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(CloseButton);

} // namespace Zorvan::Runtime
