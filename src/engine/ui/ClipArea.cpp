/*
 * Registers a component without fields, whose clipping is done by the canvas painter.
 */
#include "engine/ui/ClipArea.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(ClipArea);

} // namespace Zorvan
