/*
 * Describes the three events that PointerTrigger's handlers raise.
 */
#include "engine/ui/PointerTrigger.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_FIELDS(PointerTrigger, onPress, onRelease, onClick);

} // namespace Zorvan
