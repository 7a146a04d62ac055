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
    Ptr<CurveSource> source;
    /// All but normal follow real time, which goes on while the game is paused.
    AnimationUpdateMode updateMode{};

    CallbackList<> onAnimationStart;
    CallbackList<float> onAnimation;
    CallbackList<const std::vector<float>&> onMultiAnimation;
    /// A listener calls TimelineStopped, unless the timeline shall still count as playing.
    CallbackList<> onAnimationFinish;

    /// The time of the last key of all curves, looked up once.
    float GetDuration();
    bool IsValid() const;
    int GetCurveCount() const;
    const Curve& GetCurve(int index) const;
    /// One curve from 0 to 1 in the time from 0 to 1, with a soft start and end.
    void InitDefaultCurve();
    void InitSourceCurve(CurveSource& sourceCurve);

    /// The component runs it. What plays already goes on beside it, so call Suspend first.
    void Play(Component& component, float rate, bool loop = false);
    /// Ends it, with and without telling so.
    void Stop();
    void Suspend();
    void TimelineStopped() { routine.Reset(); }
    bool IsPlaying() const { return static_cast<bool>(routine); }

    double GetCurrentTime() const;
    /// 0 when there are several curves.
    float GetValue(float progress) const;
    float GetValue(int channel, float progress) const;
    /// Tells the values at a time of the curves.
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
