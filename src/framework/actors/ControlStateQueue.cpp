/*
 * Lets one control state run at a time and keeps others waiting for a while. Push runs a state if
 * the current list is empty, or else puts it in the waiting list if it can be cached. Update later
 * starts the first waiting state once the current list is empty, unless its expiry timer has
 * removed it before.
 */
#include "framework/actors/ControlStateQueue.h"

#include "engine/core/Describe.h"
#include "framework/animation/NameHash.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(ControlState, ControlStateQueue);

void ControlState::SetName(std::string value) {
    stateName = std::move(value);
    stateKey = NameHash::Get(stateName);
}

bool ControlState::CanExecute() const { return stateQueue && stateQueue->currentStateList.empty(); }

bool ControlState::AttachQueue() {
    return stateQueue && CollectionExtention::AddUnique(stateQueue->currentStateList, this);
}

bool ControlState::DetachQueue() {
    if (!stateQueue) return false;
    std::erase(stateQueue->nextStateList, this);
    return std::erase(stateQueue->currentStateList, this) > 0;
}

bool ControlState::Attach() {
    const bool isAttached = AttachQueue();
    if (isAttached) StartDetach();
    return isAttached;
}

bool ControlState::Detach() {
    holdTimer.Stop();
    holdTimer.Reset();
    return DetachQueue();
}

void ControlState::StartDetach() {
    // A state this short gets no timer and stays current until Detach or Clear removes it.
    if (executeDuration <= 0.01f) return;
    // Otherwise the timer of an earlier run could end the new one too soon.
    holdTimer.Stop();
    holdTimer = ComponentExtension::Invoke(
        *stateQueue->GetOwner(), [this] { FinishDetach(); }, executeDuration);
}

void ControlState::FinishDetach() {
    DetachQueue();
    holdTimer.Reset();
}

void ControlState::StartExpire() {
    expiryTimer.Stop();
    expiryTimer = ComponentExtension::Invoke(
        *stateQueue->GetOwner(), [this] { Expire(); }, expireDuration);
}

void ControlState::StopExpire() {
    expiryTimer.Stop();
    expiryTimer.Reset();
}

void ControlState::Expire() {
    std::erase(stateQueue->nextStateList, this);
    expiryTimer.Reset();
}

bool ControlStateQueue::Push(ControlState& state) {
    state.SetQueue(this);
    if (state.CanExecute()) return Run(state);
    if (state.CanCache()) {
        CollectionExtention::AddUnique(nextStateList, &state);
        state.StartExpire();
    }
    // Also the result for a state that now waits, so false does not mean that it was dropped.
    return false;
}

void ControlStateQueue::Update() {
    if (nextStateList.empty() || !nextStateList.front()->CanExecute()) return;
    ControlState& state = *nextStateList.front();
    nextStateList.erase(nextStateList.begin());
    state.StopExpire();
    Run(state);
}

bool ControlStateQueue::Run(ControlState& state) {
    // Attached first, so that a state pushed during Execute finds the queue occupied.
    state.Attach();
    return state.Execute();
}

void ControlStateQueue::Clear() {
    // Works on a copy, because Detach erases from both lists.
    std::vector<ControlState*> states = currentStateList;
    states.insert(states.end(), nextStateList.begin(), nextStateList.end());
    for (ControlState* state : states) state->Detach();
    nextStateList.clear();
}

} // namespace Zorvan::Runtime
