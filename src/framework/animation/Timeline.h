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

/// Evaluates curves over time and passes their values to its listeners in each frame. The curves are its own, or those
/// of a CurveSource, which several timelines can share.
///
/// Playing takes 1 / rate seconds, regardless of the length of the curves. The last values are usually from shortly
/// before the end.
class Timeline {
public:
    std::vector<Curve> curves;
    Ptr<CurveSource> source;          ///< Null if the curves are the timeline's own.
    AnimationUpdateMode updateMode{}; ///< If it is not Normal, the timeline continues while the game is paused.

    CallbackList<> onAnimationStart;
    CallbackList<float> onAnimation;                          ///< Raised in each frame if there is one curve.
    CallbackList<const std::vector<float>&> onMultiAnimation; ///< Raised in each frame if there are several curves.
    /// Raised at the end. A listener should call TimelineStopped, because IsPlaying may return true until then.
    CallbackList<> onAnimationFinish;

    /// Returns the time of the last key of all curves. Only the first call calculates it.
    float GetDuration();
    bool IsValid() const;
    int GetCurveCount() const;
    const Curve& GetCurve(int index) const;
    /// Sets a single curve from 0 to 1 in the time from 0 to 1, with a soft start and end.
    void InitDefaultCurve();
    void InitSourceCurve(CurveSource& sourceCurve);

    /// Starts to play in a routine of the component. Call Suspend first, because an earlier play would continue.
    void Play(Component& component, float rate, bool loop = false);
    /// Stops playing and raises onAnimationFinish.
    void Stop();
    /// Stops playing without raising onAnimationFinish.
    void Suspend();
    /// Makes IsPlaying return false. Does not stop playing.
    void TimelineStopped() { routine.Reset(); }
    bool IsPlaying() const { return static_cast<bool>(routine); }

    /// Returns the time in seconds of the clock that the timeline follows.
    double GetCurrentTime() const;
    /// Returns the value of the curve at a time, or 0 if there are several curves.
    float GetValue(float progress) const;
    float GetValue(int channel, float progress) const;
    /// Passes the values of all curves at a time to the listeners.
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
