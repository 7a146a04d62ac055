#include "framework/timers/DelayAction.h"

#include "engine/core/Describe.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(DelayAction) {
    type.Field("_duration", &DelayAction::duration);
    type.Field("_onFinish", &DelayAction::onFinish);
}

void DelayAction::OnStart() {
    ComponentExtension::Invoke(
        *this, [this] { onFinish.Invoke(); }, duration.Get());
}

} // namespace Zorvan::Runtime
