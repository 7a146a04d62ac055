/*
 * Runs a delay as a routine on the leaf's object. Play starts the wait, and Stopped is called when
 * the time is over or StopTimer ends it early. timeValue is -1 while no wait is in progress.
 */
#include "tree/spell/DelaySpell.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "tree/base/Procedure.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(DelaySpellSourceBranch) {
    ZORVAN_OPTIONAL(delay, taskCase);
    type.Main("delay");
}
ZORVAN_RECORD(FDelayData, duration);

float DelaySpellLeaf::GetDeltaTime() const { return Time::GetDelta(); }

void DelaySpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    StartTimer(durationValue, probe);
}

void DelaySpellLeaf::StartTimer(float timerDuration, FProbe* probe) {
    // A wait that is still in progress is dropped here without a call to Stopped.
    routine.Stop();
    timeValue = 0;
    if (GetObject()) GetObject()->StartRoutine(routine, Wait(timerDuration, probe));
}

// With a duration of 1 and frames of 0.4 seconds, timeValue goes through 0.4, 0.8 and 1.2, and
// Stopped follows one frame later. The loop reads the member, so SetTime moves the end of a
// running wait.
Routine DelaySpellLeaf::Wait(float duration, Ref<FProbe> probe) {
    while (timeValue < duration) {
        timeValue += GetDeltaTime();
        co_await NextFrame();
    }
    timeValue = -1;
    routine.Reset(); // reset before the hook plays, because the hook may play the delay again
    Stopped(probe);
}

void DelaySpellLeaf::StopTimer(FProbe* probe) {
    // The qualified call skips overrides of Suspend. It comes first so that a hook which plays the
    // delay again does not have its new wait cancelled.
    DelaySpellLeaf::Suspend(probe);
    Stopped(probe);
}

void DelaySpellLeaf::Suspend(FProbe*) {
    routine.Stop();
    routine.Reset();
    timeValue = -1;
}

void DelaySpellLeaf::Clear(FProbe* probe) {
    // Suspend is used instead of StopTimer, so that clearing does not count as a stop here.
    DelaySpellLeaf::Suspend(probe);
    TaskSpellLeaf::Clear(probe);
}

void DelaySpellNativeLeaf::SetUp() {
    DelaySpellLeaf::SetUp();
    onPlay = NewProcedure();
    onStop = NewProcedure();
}

std::string DelaySpellNativeLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe) {
    return DescribeFirst(propertyName, className, probe, onPlay, onStop);
}

void DelaySpellSourceBranch::DataLoaded() {
    TaskSpellSourceBranch::DataLoaded();
    taskCase->LoadData();
}

SpellLeaf* DelaySpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<DelaySpellNativeLeaf>(asking);
    leaf->durationValue = delay.duration;
    leaf->Construct();
    // The actions go into the hooks that DelaySpellNativeLeaf::SetUp creates, so both must exist
    // by now.
    taskCase->onPlay->CreateAction(leaf->onPlay, asking, probe);
    taskCase->onStop->CreateAction(leaf->onStop, asking, probe);
    return leaf;
}

std::string DelaySpellSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                     FProbe* probe) {
    return DescribeFirst(propertyName, className, probe, taskCase->onPlay, taskCase->onStop);
}

} // namespace Zorvan::Game
