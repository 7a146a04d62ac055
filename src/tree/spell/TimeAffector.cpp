/*
 * Ends an affector after a time limit: Play starts a routine that adds up frame times and then
 * calls CoroutineStopped.
 */
#include "tree/spell/TimeAffector.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(TimeAffectorBranch);

void TimeAffectorLeaf::Play(FProbe* probe) {
    AffectorLeaf::Play(probe);
    // A routine that is still running reads this too, so a replay restarts its count but keeps its
    // old duration: with 2 seconds, replayed at 1.5, it ends at about 3.5.
    timeValue = 0;
    const float duration = durationRand.Get();
    if (duration > 0.01f && !coroutine.IsRunning() && GetObject() && GetObject()->GetNode().IsActiveInHierarchy())
        GetObject()->StartRoutine(coroutine, StopAfter(duration, probe));
}

Routine TimeAffectorLeaf::StopAfter(float duration, Ref<FProbe> probe) {
    while (timeValue < duration) {
        timeValue += Time::GetDelta();
        co_await NextFrame();
    }
    CoroutineStopped(probe);
}

void TimeAffectorLeaf::CoroutineStopped(FProbe* probe) {
    coroutine.Reset(); // reset before the hook plays, because the hook may play the affector again
    AffectorLeaf::Stop(probe);
}

} // namespace Zorvan::Game
