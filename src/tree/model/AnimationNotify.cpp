/*
 * Carries calls from animation clips to listeners. A clip calls a described method of
 * AnimationNotify, which forwards to its executor, and the executor fills its context and notifies
 * the list for that kind of call. One context object serves all calls, so a listener must copy the
 * values that it needs later.
 */
#include "tree/model/AnimationNotify.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(AnimationNotify) {
    // Clips refer to these methods by string, so the names must match those in the clips' events.
    type.Method(notifyPlayFunction, &AnimationNotify::NotifyPlay);
    type.Method(notifyStartFunction, &AnimationNotify::NotifyStart);
    type.Method(notifyFinishFunction, &AnimationNotify::NotifyFinish);
    type.Method(notifyStopFunction, &AnimationNotify::NotifyStop);
    type.Method(notifyTickFunction, &AnimationNotify::NotifyTick);
    type.Method(notifyTickIndexFunction, &AnimationNotify::NotifyTickIndex);
    type.Method(notifyTickNameFunction, &AnimationNotify::NotifyTickName);
    type.Method(notifyTickObjectFunction, &AnimationNotify::NotifyTickObject);
}

// Leaves callNumber alone, so the count keeps rising and tells apart two calls that share this
// object.
void FNotifyProbeContext::Clear() {
    indexValue = -1;
    nameValue.clear();
    objValue = nullptr;
}

void AnimationNotifyExecutor::Construct() {
    SkillLeaf::Construct();
    // Setting this once is enough, because Clear does not touch it.
    probeContext->SetObject(GetObject());
}

void AnimationNotifyExecutor::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    // Until the first Init, the live lists lack the bound listeners.
    plays.Init();
    starts.Init();
    finishes.Init();
    stops.Init();
    ticks.Init();
}

FNotifyProbeContext* AnimationNotifyExecutor::Prepare(const char* name) {
    // Removes the values of the previous call: after TickIndex(3), Play passes index -1 again.
    probeContext->Clear();
    probeContext->nameValue = name;
    probeContext->CountCall();
    return probeContext;
}

void AnimationNotifyExecutor::Play() { plays.Notify(&ISpellPlayable::Play, Prepare("Play")); }
void AnimationNotifyExecutor::Start() { starts.Notify(&ITimeStartPlayable::Start, Prepare("Start")); }
void AnimationNotifyExecutor::Finish() { finishes.Notify(&ITimeFinishPlayable::Finish, Prepare("Finish")); }
void AnimationNotifyExecutor::Stop() { stops.Notify(&ITimeStopPlayable::Stop, Prepare("Stop")); }
void AnimationNotifyExecutor::Tick() { ticks.Notify(&ITickPlayable::Tick, Prepare()); }

void AnimationNotifyExecutor::TickIndex(int index) {
    // The index must be set after Prepare, which resets it.
    Prepare()->indexValue = index;
    ticks.Notify(&ITickPlayable::Tick, probeContext);
}

void AnimationNotifyExecutor::TickName(const std::string& name) {
    // A tick may be named "Play" too, so the name alone does not tell the kind of call.
    Prepare()->nameValue = name;
    ticks.Notify(&ITickPlayable::Tick, probeContext);
}

void AnimationNotifyExecutor::TickObject(ObjectBase* object) {
    Prepare()->objValue = object;
    ticks.Notify(&ITickPlayable::Tick, probeContext);
}

} // namespace Zorvan::Game
