#include "engine/ui/PointerTrigger.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(PointerTrigger) {
    type.Field("onPress", &PointerTrigger::onPress);
    type.Field("onRelease", &PointerTrigger::onRelease);
    type.Field("onClick", &PointerTrigger::onClick);
}

} // namespace Zorvan
