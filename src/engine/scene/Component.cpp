/*
 * Activate and Deactivate switch a component between live and idle, entering it in the FrameLoop
 * or taking it out, and End finishes its life for good. The flags isCreated, isLive and isEnded
 * make repeated calls return early, so OnCreate and OnDestroy run at most once.
 */
#include "engine/scene/Component.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Component) { type.Property("enabled", &Component::IsEnabled, &Component::SetEnabled); }

// Taking the node also clears nodeOfNext, so it must be set again before each construction.
Component::Component() : node(std::exchange(nodeOfNext, nullptr)) {
    if (!node) throw std::logic_error("components are made by Node::Add");
}

Component::~Component() {
    ZORVAN_ASSERT(isEnded || !isCreated); // call End before you delete a component
    StopAllRoutines();
    FrameLoop::Forget(*this);
}

bool Component::IsActiveAndEnabled() const { return isEnabled && node->IsActiveInHierarchy(); }

void Component::SetEnabled(bool value) {
    if (isEnabled == value) return;
    isEnabled = value;
    // Before creation only the flag changes, and Activate reads it later.
    if (!node->IsActiveInHierarchy() || !isCreated) return;
    if (value)
        Activate();
    else
        Deactivate();
}

void Component::DestroyNow() {
    isDoomed = true;
    End();
    // The node must drop its pointer before the object is gone, and no member may be used after
    // the deletion.
    std::erase(node->components, this);
    delete this;
}

void Component::Activate() {
    if (isDoomed || isEnded) return;
    if (!isCreated) {
        // This is set first, so that enabling the component within OnCreate does not run OnCreate
        // again. A disabled component on an active node is created too, but does not become live.
        isCreated = true;
        const OwnerScope scope(this, OwnerScope::Lends);
        FrameLoop::Guard(*this, "OnCreate", [&] { OnCreate(); });
    }
    if (isLive || !IsActiveAndEnabled()) return;
    isLive = true;
    FrameLoop::Guard(*this, "OnEnable", [&] { OnEnable(); });
    // OnEnable may have disabled the component again, and then it must not enter the loop.
    if (isLive) FrameLoop::Enter(*this);
}

void Component::Deactivate() {
    if (!isLive) return;
    isLive = false;
    FrameLoop::Leave(*this);
    FrameLoop::Guard(*this, "OnDisable", [&] { OnDisable(); });
}

void Component::End() {
    // From here on Activate refuses, so OnDisable and OnDestroy cannot make the component live
    // again.
    if (std::exchange(isEnded, true)) return;
    Deactivate();
    StopAllRoutines();
    if (isCreated) FrameLoop::Guard(*this, "OnDestroy", [&] { OnDestroy(); });
}

void Component::Destroy() { Scenes::Doom(*this); }

RoutineHandle Component::StartRoutine(Routine routine) {
    RoutineHandle handle;
    StartRoutine(handle, std::move(routine));
    return handle;
}

void Component::StartRoutine(RoutineHandle& handle, Routine routine) {
    if (!node->IsActiveInHierarchy()) {
        handle.Reset();
        Log::Error(node->GetPath(), ": a ", type->GetName(), " cannot start a routine while its node is inactive");
        return;
    }
    Ref<RoutineRun> run = MakeRef<RoutineRun>();
    // The handle is filled before Begin, so it already refers to the run while Begin works.
    handle.run = run;
    run->Begin(this, std::move(routine));
}

void Component::StopRoutine(const RoutineHandle& handle) {
    if (handle.run) handle.run->Stop();
}

// The loop ends because Stop takes the run out of firstRoutine, and the Ref keeps the run alive
// meanwhile.
void Component::StopAllRoutines() {
    while (firstRoutine) Ref<RoutineRun>(firstRoutine)->Stop();
}

} // namespace Zorvan
