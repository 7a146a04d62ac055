/*
 * Plays curves in a routine. Play starts Run, which copies the curves of a source, if there is
 * one, and then calls Execute once per frame until the time is over. The routine handle tells
 * whether the timeline is playing. Stop, Suspend and TimelineStopped clear it, but Run does not.
 */
#include "framework/animation/Timeline.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Values.h"
#include "engine/scene/Time.h"
#include "framework/animation/AnimationExtension.h"
#include "framework/animation/CurveSource.h"

namespace Zorvan::Runtime {

void Timeline::Describe(RecordBuilder<Timeline>& record) {
    record.Field("curves", &Timeline::curves).Field("source", &Timeline::source);
    record.Field("updateMode", &Timeline::updateMode);
}

float Timeline::GetDuration() {
    // A negative duration means that it is not calculated yet. Curves that end at 0.5 and 2 give
    // 2.
    if (duration < 0)
        for (const Curve& curve : curves) duration = std::max(duration, AnimationCurveExtension::Duration(curve));
    return duration;
}

bool Timeline::IsValid() const { return source || !curves.empty(); }

int Timeline::GetCurveCount() const { return source ? source->GetLength() : static_cast<int>(curves.size()); }

const Curve& Timeline::GetCurve(int index) const {
    // Returned where the source has no curve for the index. For the timeline's own curves, a wrong
    // index throws instead.
    static const Curve none;
    if (!source) return curves.at(static_cast<std::size_t>(index));
    const Curve* curve = source->GetItem(index);
    return curve ? *curve : none;
}

void Timeline::InitDefaultCurve() { curves = {Curve({{0, 0}, {1, 1}})}; }

void Timeline::InitSourceCurve(CurveSource& sourceCurve) {
    source = &sourceCurve;
    // Discards the duration of the previous curves. GetDuration measures the curves list, which
    // Run fills from the source.
    duration = -1;
    if (sourceCurve.GetLength() == 1 && curves.empty()) curves.resize(1);
}

void Timeline::Play(Component& component, float rate, bool loop) { component.StartRoutine(routine, Run(rate, loop)); }

void Timeline::Stop() {
    // Keeps onAnimationFinish from being raised when nothing is playing.
    if (!routine) return;
    Suspend(); // must come first, because a listener may start the timeline again
    onAnimationFinish();
}

void Timeline::Suspend() {
    routine.Stop();
    routine.Reset();
}

double Timeline::GetCurrentTime() const {
    return updateMode == AnimationUpdateMode::Normal ? Time::GetNow() : Time::GetRealNow();
}

float Timeline::GetValue(float progress) const { return GetCurveCount() == 1 ? GetValue(0, progress) : 0; }
float Timeline::GetValue(int channel, float progress) const { return GetCurve(channel).Evaluate(progress); }

void Timeline::Execute(float progress) {
    // Exactly one curve raises onAnimation. Any other number, even none, raises onMultiAnimation.
    if (curves.size() == 1) return onAnimation(curves[0].Evaluate(progress));
    values.resize(curves.size());
    for (std::size_t i = 0; i < curves.size(); ++i) values[i] = curves[i].Evaluate(progress);
    onMultiAnimation(values);
}

Routine Timeline::Run(float rate, bool loop) {
    if (source) { // copies the curves one by one, which reuses their memory
        curves.resize(static_cast<std::size_t>(source->GetLength()));
        for (std::size_t i = 0; i < curves.size(); ++i) curves[i] = GetCurve(static_cast<int>(i));
    }
    startTime = GetCurrentTime();
    onAnimationStart();
    for (;;) {
        // At rate 0.5, 3 seconds give 1.5, which ends the play or, in a loop, continues at 0.5.
        double share = (GetCurrentTime() - startTime) * rate;
        if (share > 1) {
            if (!loop) break;
            share = std::fmod(share, 1);
        }
        // Scales the share to curve time: 0.25 of a duration of 2 evaluates the curves at 0.5.
        Execute(static_cast<float>(share) * GetDuration());
        co_await NextFrame();
    }
    onAnimationFinish();
}

} // namespace Zorvan::Runtime
