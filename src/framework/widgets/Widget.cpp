#include "framework/widgets/Widget.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Widget) { type.Method("Refresh", &Widget::Refresh); }

} // namespace Zorvan::Runtime
