/*
 * Ties the stages of an affector to an animator. Play sends the clip and speed, sets the parameter
 * and replays the state; calls from the animation then drive the later stages. The animator is
 * reached through animatorPtr, and without one the animator steps are skipped while the hooks
 * still play, so BindExecutor or SetExecutor has to come before Play for anything to be animated.
 * Play also stores the number of the animation call it runs in, which Finish and Stop check.
 */
#include "tree/ticker/AnimateTicker.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "tree/model/AnimatorLeaf.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AnimateTickerBranch, parameterName, rateName, rateScale, stateName, animationClip, animationName,
              tickProcedure);
ZORVAN_DESCRIBE(AnimateTickerConcreteBranch) { DescribeHooks(type); }

void AnimateTickerLeaf::Construct() {
    AffectorLeaf::Construct();
    ConstructProcedure(onTick);
}

void AnimateTickerLeaf::Init(FProbe* probe) {
    AffectorLeaf::Init(probe);
    InitProcedure(onTick, probe);
}

void AnimateTickerLeaf::Play(FProbe* probe) {
    if (IsCleared()) {
        // Stored before the hooks play, so that a Finish or Stop from the same animation call is
        // already ignored.
        beginningCall = GetCallNumber(probe);
        AffectorLeaf::Play(probe);
        // The clip and speed go to the animator before the replay, so the state begins with the
        // new values.
        RefreshAnimation(probe);
        PlayAnimation(probe);
        ReplayAnimation(probe);
        AnimateStarted(probe);
    } else if (IsFading()) {
        // A fading ticker starts again without replaying its state or setting the parameter.
        AnimateStarted(probe);
    } else if (pauseFlagValue) {
        SetAnimateSpeed(1);
    }
}

void AnimateTickerLeaf::Pause(FProbe* probe) {
    AffectorLeaf::Pause(probe);
    SetAnimateSpeed(0);
}

void AnimateTickerLeaf::Resume(FProbe* probe) {
    AffectorLeaf::Resume(probe);
    SetAnimateSpeed(1);
}

// Without a notify probe, this finishes a ticker that is not cleared. For a call from the
// animation, the stage decides: the name "Stop" or a fading ticker leads to Stop, while an idling
// ticker replays its state and starts again, which makes a loop.
void AnimateTickerLeaf::Finish(FProbe* probe) {
    if (IsMeantForAnother(probe)) return;
    const auto* notify = Cast<FNotifyProbeContext>(probe);
    if (!notify) {
        if (!IsCleared()) AnimateFinished(probe);
    } else if (notify->nameValue == "Stop" || IsFading()) {
        Stop(probe);
    } else if (IsIdling()) {
        ReplayAnimation(probe);
        AnimateStarted(probe);
    }
}

unsigned AnimateTickerLeaf::GetCallNumber(FProbe* probe) {
    const auto* notify = Cast<FNotifyProbeContext>(probe);
    return notify ? notify->GetCallNumber() : 0;
}

bool AnimateTickerLeaf::IsMeantForAnother(FProbe* probe) const {
    const unsigned call = GetCallNumber(probe);
    // Number 0 means that the call did not come from an animation, and it is not ignored. If Play
    // ran during call 7, a Finish from call 7 is ignored and one from call 8 is handled.
    return call != 0 && (IsCleared() || call == beginningCall);
}

void AnimateTickerLeaf::Stop(FProbe* probe) {
    if (IsMeantForAnother(probe)) return;
    StopAnimation(probe);
    AnimateStopped(probe);
}

void AnimateTickerLeaf::AnimateStopped(FProbe* probe) {
    Stopped(probe);
    // Play begins anew only from the cleared state, so the ticker must be cleared here if Stopped
    // has not done it.
    if (!IsCleared()) Clear(probe);
}

void AnimateTickerLeaf::PlayAnimation(FProbe*) {
    if (animatorPtr) animatorPtr->Set(parameter.hash, true);
}
void AnimateTickerLeaf::StopAnimation(FProbe*) {
    if (animatorPtr) animatorPtr->Set(parameter.hash, false);
}
void AnimateTickerLeaf::ReplayAnimation(FProbe*) {
    if (animatorPtr) animatorPtr->Replay(state.hash);
}

void AnimateTickerLeaf::RefreshAnimation(FProbe*) {
    // Returning here keeps rateDirtyFlag set, so the rate is still sent once there is an animator.
    if (!animatorPtr) return;
    if (animationSource && !animationNameString.empty())
        animatorPtr->SetAnimation(animationNameString, animationSource);
    if (!rateDirtyFlag) return;
    // With a length of 2 seconds, a scale of 1 and a rate of 1.5, the parameter becomes 3.
    animatorPtr->Set(rateParameter.hash, GetAnimationLength() * rateScaleValue * rateValue);
    rateDirtyFlag = false;
}

void AnimateTickerLeaf::BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify) {
    animatorPtr = animator;
    if (!notify) return;
    notify->GetExecutor()->BindSpell(this);
    notify->GetExecutor()->BindTimer(this);
    notify->GetExecutor()->BindTicker(this);
}

void AnimateTickerLeaf::SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify) {
    animatorPtr = animator;
    if (!notify) return;
    notify->GetExecutor()->AddSpell(this);
    notify->GetExecutor()->AddTimer(this);
    notify->GetExecutor()->AddTicker(this);
}

void AnimateTickerLeaf::SetRate(float value) {
    if (NumberExtention::NearlyEqual(value, rateValue)) return;
    rateValue = value;
    rateDirtyFlag = true;
}

void AnimateTickerLeaf::SetAnimation(AnimationClip* value) {
    if (animationSource == value) return;
    animationSource = value;
    // The rate sent to the animator depends on the clip's length, so a new clip needs a new value.
    // It is sent at the next RefreshAnimation.
    if (value) rateDirtyFlag = true;
}

float AnimateTickerLeaf::GetAnimationLength() const {
    // A set length below 0.001 counts as not set. If there is no clip either, that small value is
    // returned.
    return animationLength < 0.001f && animationSource ? animationSource->GetLength() : animationLength;
}
float AnimateTickerLeaf::GetAnimateSpeed() const { return animatorPtr ? animatorPtr->GetSpeed() : 0; }
void AnimateTickerLeaf::SetAnimateSpeed(float value) {
    if (animatorPtr) animatorPtr->SetSpeed(value);
}

void AnimateTickerNativeLeaf::SetUp() {
    AnimateTickerLeaf::SetUp();
    MakeProcedures();
    onTick = NewProcedure();
}

void AnimateTickerBranch::Edit() {
    AffectorBranch::Edit();
    tickProcedure->thisObject = this;
}

// Copies the content's settings into the leaf. Later changes to the names or the scale here reach
// the leaf only when Construct runs again.
void AnimateTickerBranch::Construct() {
    AffectorBranch::Construct();
    AnimateTickerLeaf* leaf = GetLeaf();
    if (!leaf) return;
    leaf->parameter.Set(parameterName);
    leaf->rateParameter.Set(rateName);
    leaf->rateScaleValue = rateScale;
    leaf->state.Set(stateName);
    leaf->SetAnimation(animationClip);
    leaf->animationNameString = animationName;
    leaf->onTick = tickProcedure;
}

} // namespace Zorvan::Game
