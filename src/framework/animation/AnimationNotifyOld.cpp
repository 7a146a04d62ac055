#include "framework/animation/AnimationNotifyOld.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(AnimationNotifyOld) {
    type.Field("_action", &AnimationNotifyOld::action);
    type.Field("_actionInt", &AnimationNotifyOld::actionInt);
    type.Field("_actionString", &AnimationNotifyOld::actionString);
    ZORVAN_METHODS(Notify, NotifyInt, NotifyString);
}

} // namespace Zorvan::Runtime
