/*
 * Registers the label class, which has no fields of its own.
 */
#include "engine/ui/Label.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(Label);

} // namespace Zorvan
