#include "framework/widgets/Widget.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Widget) { ZORVAN_METHODS(Refresh); }

} // namespace Zorvan::Runtime
