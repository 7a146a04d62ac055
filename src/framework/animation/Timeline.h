#pragma once

#include <vector>

#include "engine/core/Curve.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace Zorvan {
enum class AnimationUpdateMode;
template<class R> class RecordBuilder;
} // namespace Zorvan

namespace Zorvan::Runtime {

class CurveSource;

/// Plays numbers along curves and tells whoever it drives what they are in each frame: one by one when there is a
/// single curve, else all of them together. The curves are its own, or those of a source that several timelines share.
///
/// It plays for 1 / rate seconds, however long the curves are. The last value that is told usually lies a little before
/// the end.
class Timeline {
public:
    std::vector<Curve> curves;
    Ptr<CurveSource> source;          ///< Null if the curves are the timeline's own.
    AnimationUpdateMode updateMode{}; ///< All but normal follow real time, which goes on while the game is paused.

    CallbackList<> onAnimationStart;
    CallbackList<float> onAnimation;                          ///< Is raised every frame if there is a single curve.
    CallbackList<const std::vector<float>&> onMultiAnimation; ///< Is raised every frame if there are several curves.
    /// Is raised at the end. A listener calls TimelineStopped, unless the timeline shall still count as playing.
    CallbackList<> onAnimationFinish;

    /// Returns the time of the last key of all curves. It is looked up once.
    float GetDuration();
    bool IsValid() const;
    int GetCurveCount() const;
    const Curve& GetCurve(int index) const;
    /// Sets a single curve from 0 to 1 in the time from 0 to 1, with a soft start and end.
    void InitDefaultCurve();
    void InitSourceCurve(CurveSource& sourceCurve);

    /// Begins to play in a routine of the component. A play that is under way goes on beside it, so call Suspend first.
    void Play(Component& component, float rate, bool loop = false);
    /// Ends the play and raises onAnimationFinish.
    void Stop();
    /// Ends the play without telling anybody.
    void Suspend();
    void TimelineStopped() { routine.Reset(); }
    bool IsPlaying() const { return static_cast<bool>(routine); }

    /// Returns the seconds of the clock that the timeline follows.
    double GetCurrentTime() const;
    /// Returns the value of the single curve at a time, or 0 if there are several curves.
    float GetValue(float progress) const;
    float GetValue(int channel, float progress) const;
    /// Tells the listeners the values at a time of the curves.
    void Execute(float progress);

    static void Describe(RecordBuilder<Timeline>& record);

private:
    double startTime = 0;
    float duration = -1;
    std::vector<float> values;
    RoutineHandle routine;

    Routine Run(float rate, bool loop);
};

} // namespace Zorvan::Runtime
