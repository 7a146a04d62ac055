#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Curve.h"
#include "engine/core/Method.h"

namespace Zorvan {

struct AuthoredEvent;

/// A method call that a clip makes at a certain time. The method is called on each component of the animated node that
/// has a method with this name.
struct AnimationEvent {
    /// Seconds from the start of the clip.
    float time = 0;
    std::string method;
    Argument argument;
    /// True if a problem with the call of `method` was already logged. Only the first one is logged.
    mutable bool isReported = false;
};

/// An animation. It has a series of pictures, curves that change values of the animated node and its descendants, and
/// events. All nodes that play a clip share it, together with its events.
class AnimationClip final : public Asset {
    ZORVAN_CLASS(AnimationClip, Asset)
public:
    struct EventList : Counted, std::vector<AnimationEvent> {};

    explicit AnimationClip(std::string frames = {});
    ~AnimationClip() override;

    /// Returns the length in seconds, which is never 0.
    float GetLength() const { return length; }
    bool IsLooping() const { return isLooping; }
    /// Returns how many pictures are shown per second.
    float GetFrameRate() const { return frameRate; }

    /// Returns the events, sorted by time. AddEvent never changes this list but creates a new one. A caller that holds
    /// a Ref to the list can therefore iterate over it even if AddEvent is called meanwhile.
    const EventList& GetEvents() const { return *events; }
    /// Adds an event to the clip, for all nodes that play the clip. The caller must check that the clip does not have
    /// the event already.
    void AddEvent(AnimationEvent event);

    const std::vector<Ptr<Asset>>& GetPictures() const { return pictures; }
    /// Returns the curves. The keys of the map are the paths of the animated values: "alpha", "SpriteRenderer.color.a",
    /// "Board/position.y".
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
