/*
 * Draws the delay once in the first frame and passes it to a timer on this component.
 */
#include "framework/timers/DelayAction.h"

#include "engine/core/Describe.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(DelayAction, duration, onFinish);

void DelayAction::OnStart() {
    ComponentExtension::Invoke(
        *this, [this] { onFinish.Invoke(); }, duration.Get());
}

} // namespace Zorvan::Runtime
