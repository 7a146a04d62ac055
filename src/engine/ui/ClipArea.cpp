#include "engine/ui/ClipArea.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(ClipArea) {}

} // namespace Zorvan
