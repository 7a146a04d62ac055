/*
 * Lets the calls in an animation clip drive an affector. The affector registers with the executor
 * once as a spell, for play, and once as a timer, for start, finish and stop.
 */
#include "tree/model/AnimateAffector.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "tree/model/AnimationNotify.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AnimateAffectorBranch);
ZORVAN_DESCRIBE(AnimateAffectorConcreteBranch) { DescribeHooks(type); }

void AnimateAffectorLeaf::BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify) {
    animatorPointer = animator;
    if (!notify) return;
    // These take effect at the executor's next Init, so bind before it.
    notify->GetExecutor()->BindSpell(this);
    notify->GetExecutor()->BindTimer(this);
}

void AnimateAffectorLeaf::SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify) {
    animatorPointer = animator;
    if (!notify) return;
    // These work at once, but an Init that follows drops them.
    notify->GetExecutor()->AddSpell(this);
    notify->GetExecutor()->AddTimer(this);
}

void AnimateAffectorNativeLeaf::SetUp() {
    AnimateAffectorLeaf::SetUp();
    MakeProcedures();
}

bool AnimateAffectorBranch::HasStopNotify(const AnimationClip& clip) {
    const auto& events = clip.GetEvents();
    // The exact comparison matches events from AddStopNotify, which uses this same length. An
    // event at 0.99 in a clip of length 1 does not count.
    return std::any_of(events.begin(), events.end(),
                       [&](const AnimationEvent& event) { return event.time == clip.GetLength(); });
}

void AnimateAffectorBranch::AddStopNotify(AnimationClip& clip) {
    clip.AddEvent({clip.GetLength(), AnimationNotify::notifyStopFunction, {}});
}

} // namespace Zorvan::Game
