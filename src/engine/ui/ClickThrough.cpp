/*
 * Registers a component that has no fields or code of its own.
 */
#include "engine/ui/ClickThrough.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(ClickThrough);

} // namespace Zorvan
