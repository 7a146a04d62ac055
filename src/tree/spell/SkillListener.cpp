/*
 * Keeps a list of listeners and passes game events to them. Unbinding only blanks an entry, and
 * binding removes dead entries when no broadcast runs.
 */
#include "tree/spell/SkillListener.h"

#include "engine/core/Describe.h"
#include "framework/basics/ScopeGuard.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SkillListenerBranch, SkillListenerNotifyBranch);

void SkillListenerNotifyLeaf::BindListener(ISkillListener* listener) {
    // Erasing during a broadcast would shift the entries under its index and make it miss
    // listeners.
    if (broadcastDepth == 0) std::erase_if(listenerList, [](const Entry& entry) { return entry.IsGone(); });
    for (const Entry& entry : listenerList)
        if (entry.listener == listener && !entry.IsGone()) return;
    // A listener that is not an Object cannot be noticed when it is destroyed, so it must be
    // unbound first.
    auto* object = dynamic_cast<Object*>(listener);
    listenerList.push_back({listener, object, object != nullptr});
}

void SkillListenerNotifyLeaf::UnbindListener(ISkillListener* listener) {
    // The entry stays in the list until the next listener is bound, so that a running broadcast skips no listener.
    for (Entry& entry : listenerList)
        if (entry.listener == listener) entry.listener = nullptr;
}

void SkillListenerNotifyLeaf::Broadcast(SkillBranch* component, FProbe* probe) {
    ++broadcastDepth;
    const ScopeGuard leave([this] { --broadcastDepth; });
    // Uses an index because Receive may bind listeners and reallocate the list. Those new
    // listeners also get this event.
    for (std::size_t i = 0; i < listenerList.size(); ++i)
        if (!listenerList[i].IsGone()) listenerList[i].listener->Receive(component, probe);
}

} // namespace Zorvan::Game
