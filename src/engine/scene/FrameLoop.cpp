#include "engine/scene/FrameLoop.h"

#include <array>
#include <unordered_set>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/scene/CallbackOrder.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

namespace Zorvan {

namespace {

struct LoopState {
    CallbackOrder frame, late, step;
    /// The components whose OnStart was not called yet.
    std::vector<Ptr<Component>> starting;
    std::array<std::vector<std::function<void()>>, static_cast<std::size_t>(FrameLoop::Moment::Count)> hooks;
    /// The game time in seconds that has passed since the last physics step.
    double unstepped = 0;
    std::unordered_set<std::string> reported;
};

LoopState& State() {
    static LoopState* state = new LoopState; // never deleted, because static objects may delete components at exit
    return *state;
}

void CallHooks(FrameLoop::Moment moment) {
    for (auto& hook : State().hooks[static_cast<std::size_t>(moment)]) hook();
}

} // namespace

void FrameLoop::AddHook(Moment moment, std::function<void()> hook) {
    State().hooks[static_cast<std::size_t>(moment)].push_back(std::move(hook));
}

void FrameLoop::Step(float seconds) {
    ZORVAN_ASSERT(seconds >= 0);         // time never runs backwards
    ZORVAN_ASSERT(!Time::inPhysicsStep); // a callback of the physics step must not run frames
    LoopState& state = State();
    ++Time::frame;
    Time::unscaledDelta = seconds;
    Time::delta = seconds * Time::scale;
    Time::realNow += seconds;
    Time::now += Time::delta;

    CallHooks(Moment::Input);

    // A frame that is as long as a physics step must run exactly one step. The small tolerance makes up for rounding.
    for (state.unstepped += Time::delta; state.unstepped > Time::StepLength - 1e-6;
         state.unstepped -= Time::StepLength) {
        Time::inPhysicsStep = true;
        state.step.ForEach([](Component& c) { Guard(c, "OnPhysicsStep", [&] { c.OnPhysicsStep(); }); });
        Routines::Resume(Wait::For::PhysicsStep);
        CallHooks(Moment::Physics);
        Time::inPhysicsStep = false;
    }

    BeginNewcomers();
    state.frame.ForEach([](Component& c) { Guard(c, "OnFrame", [&] { c.OnFrame(); }); });
    Routines::Resume(Wait::For::NextFrame);
    CallHooks(Moment::Animation);
    state.late.ForEach([](Component& c) { Guard(c, "OnLateFrame", [&] { c.OnLateFrame(); }); });
    BeginNewcomers();
    Redraw();
    Routines::Resume(Wait::For::EndOfFrame);
    Scenes::FinishFrame();

    for (CallbackOrder* order : {&state.frame, &state.late, &state.step}) order->Tidy();
}

void FrameLoop::Redraw() {
    CallHooks(Moment::Layout);
    CallHooks(Moment::Draw);
}

void FrameLoop::BeginNewcomers() {
    auto& starting = State().starting;
    for (std::size_t i = 0; i < starting.size(); ++i) // OnStart may add components
        if (Component* component = starting[i].Get(); component && component->isLive) Begin(*component);
    starting.clear();
}

void FrameLoop::Begin(Component& component) {
    if (component.isStarted) return;
    component.isStarted = true;

    // Adds the component to the lists now, while no callbacks from these lists are running. If it were added during the
    // OnFrame of another component, list entries would shift, and a component could be called twice.
    const auto takePlace = [&](CallbackOrder& order, std::int32_t& place, std::uint32_t callback) {
        if (component.Overrides(callback))
            order.Add(component, component.type->GetRank(), place, ObjectSlot::Of(&component).serial);
    };
    LoopState& state = State();
    takePlace(state.frame, component.framePlace, Component::Frame);
    takePlace(state.late, component.latePlace, Component::LateFrame);
    takePlace(state.step, component.stepPlace, Component::PhysicsStep);
    if (component.isLive) Enter(component);

    // OnStart comes last, because the component may delete itself there.
    Guard(component, "OnStart", [&] { component.OnStart(); });
}

void FrameLoop::Enter(Component& component) {
    LoopState& state = State();
    constexpr std::uint32_t everyFrame = Component::Frame | Component::LateFrame | Component::PhysicsStep;
    if (!component.isStarted && component.Overrides(everyFrame | Component::Start))
        state.starting.push_back(&component);
    if (component.framePlace >= 0) state.frame.SetLive(component.type->GetRank(), component.framePlace, true);
    if (component.latePlace >= 0) state.late.SetLive(component.type->GetRank(), component.latePlace, true);
    if (component.stepPlace >= 0) state.step.SetLive(component.type->GetRank(), component.stepPlace, true);
}

void FrameLoop::Leave(Component& component) {
    LoopState& state = State();
    if (component.framePlace >= 0) state.frame.SetLive(component.type->GetRank(), component.framePlace, false);
    if (component.latePlace >= 0) state.late.SetLive(component.type->GetRank(), component.latePlace, false);
    if (component.stepPlace >= 0) state.step.SetLive(component.type->GetRank(), component.stepPlace, false);
}

void FrameLoop::Forget(Component& component) {
    LoopState& state = State();
    if (component.framePlace >= 0) state.frame.Remove(component.type->GetRank(), component.framePlace);
    if (component.latePlace >= 0) state.late.Remove(component.type->GetRank(), component.latePlace);
    if (component.stepPlace >= 0) state.step.Remove(component.type->GetRank(), component.stepPlace);
}

void FrameLoop::Reset() {
    State().starting.clear();
    State().unstepped = 0;
    State().reported.clear();
    Time::delta = Time::unscaledDelta = 0;
    Time::scale = 1;
    Time::now = Time::realNow = 0;
    Time::frame = 0;
}

void FrameLoop::ReportThrown(const Component& component, const char* callback, const std::exception& error) {
    std::string line =
        Concat(component.GetNode().GetPath(), ": ", component.GetType().GetName(), "::", callback, ": ", error.what());
    if (State().reported.insert(line).second) Log::Write(LogLevel::Exception, std::move(line));
}

} // namespace Zorvan
