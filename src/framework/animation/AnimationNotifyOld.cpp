/*
 * Makes the three events optional in content and registers the methods that raise them.
 */
#include "framework/animation/AnimationNotifyOld.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(AnimationNotifyOld) {
    ZORVAN_OPTIONAL(action, actionInt, actionString);
    ZORVAN_METHODS(Notify, NotifyInt, NotifyString);
}

} // namespace Zorvan::Runtime
