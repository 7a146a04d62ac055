#include "service/ui/QzAutoDestory.h"

#include "engine/core/Describe.h"

namespace OstraCommon::UI {

ZORVAN_FIELDS(QzAutoDestory, d_time);

void QzAutoDestory::OnTaken() {
    if (d_time >= 0 && !pending.IsRunning()) pending = Zorvan::Routines::StartFree(DestroyAfter(d_time));
}

Zorvan::Routine QzAutoDestory::DestroyAfter(float seconds) {
    co_await Zorvan::Seconds(seconds);
    DoDestory();
}

} // namespace OstraCommon::UI
