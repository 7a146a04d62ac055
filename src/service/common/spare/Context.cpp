/*
 * Ends one state before starting the next, and updates the current one.
 */
#include "service/common/spare/Context.h"

namespace Quorlimend::Utils {

void Context::SetState(std::shared_ptr<IState> value) {
    if (value == state) return;
    if (const auto old = state) {
        old->End();
        old->SetContext(nullptr);
    }
    state = value;
    if (!value) return;
    value->SetContext(this);
    value->Start();
}

void Context::Update() {
    // The copy keeps the state alive if its own Update replaces it.
    const auto current = state;
    if (current && !current->Request()) current->Update();
}

} // namespace Quorlimend::Utils
