#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Curve.h"
#include "engine/core/Method.h"

namespace Zorvan {

struct AuthoredEvent;

/// A call that a clip makes when it passes a moment: every component of the animated node that has an operation of that
/// name gets it.
struct AnimationEvent {
    /// Seconds from the start of the clip.
    float time = 0;
    std::string method;
    Argument argument;
    /// True once it was said that nobody has such an operation.
    mutable bool isReported = false;
};

/// A short piece of animation: pictures in a row, curves that move or fade what is below the animated node, and calls
/// at chosen moments. All who play a clip share it, its events too.
class AnimationClip final : public Asset {
    ZORVAN_CLASS(AnimationClip, Asset)
public:
    struct EventList : Counted, std::vector<AnimationEvent> {};

    explicit AnimationClip(std::string frames = {});
    ~AnimationClip() override;

    /// Returns the length in seconds, which is never 0.
    float GetLength() const { return length; }
    bool IsLooping() const { return isLooping; }
    /// Returns how many pictures a second are shown.
    float GetFrameRate() const { return frameRate; }

    /// Returns the events in the order of their times. Adding one makes a new list, so that whoever holds this one may
    /// walk on.
    const EventList& GetEvents() const { return *events; }
    /// From now on everybody who plays the clip gets the event too, so look first whether it is there already.
    void AddEvent(AnimationEvent event);

    const std::vector<Ptr<Asset>>& GetPictures() const { return pictures; }
    /// Returns the curves by the paths of what they change: "alpha", "SpriteRenderer.color.a", "Board/position.y".
    const std::map<std::string, Curve>& GetCurves() const { return curves; }

    void OnLoaded() override;

private:
    std::string frames;
    float frameRate = 10;
    float length = 0;
    bool isLooping = false;
    std::map<std::string, Curve> curves;
    std::vector<AuthoredEvent> authoredEvents;
    std::vector<Ptr<Asset>> pictures;
    Ref<EventList> events;
};

} // namespace Zorvan
