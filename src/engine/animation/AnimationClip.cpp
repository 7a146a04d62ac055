/*
 * Prepares an animation clip, made of pictures, curves and timed events, after its content has
 * been read. OnLoaded loads the pictures, then settles the clip's length, and finally converts the
 * authored events into the list used at run time. This order matters, because the length can
 * depend on the number of pictures, and events without a time are placed at the clip's end.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>

#include "engine/animation/PictureList.h"
#include "engine/content/FieldReport.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan {

namespace {

/// The argument of an event in the file of a clip. It is written as a number, a boolean, a text, or {"object": …}.
struct AuthoredArgument {
    Argument value;
    Ptr<Object> object;

    static bool ReadShort(const Data& from, AuthoredArgument& to) {
        // Integers are checked before other numbers, so that 3 stays an int and doesn't become a
        // float. A boolean becomes 1 or 0.
        if (from.IsInteger() || from.IsBool())
            to.value = static_cast<int>(from.AsInteger());
        else if (from.IsNumber())
            to.value = static_cast<float>(from.AsReal());
        else if (from.IsText())
            to.value = from.AsText();
        else
            return false;
        return true;
    }
    static void Describe(RecordBuilder<AuthoredArgument>& record) {
        record.Short(&ReadShort).Field("object", &AuthoredArgument::object);
    }
    // If an object is set, it takes precedence over the value.
    Argument Get() const { return object ? Argument(object) : value; }
};

} // namespace

/// An event in the file of a clip. Its time is given in seconds or by the index of a picture. If both are missing, the
/// event is at the end of the clip.
struct AuthoredEvent {
    float time = -1;
    int frame = -1;
    std::string call;
    AuthoredArgument with;

    static void Describe(RecordBuilder<AuthoredEvent>& record) {
        record.Field("time", &AuthoredEvent::time)
            .Field("frame", &AuthoredEvent::frame)
            .Field("call", &AuthoredEvent::call)
            .Field("with", &AuthoredEvent::with);
    }
};

ZORVAN_DESCRIBE(AnimationClip) {
    ZORVAN_OPTIONAL(frames, frameRate, length);
    type.Field("loop", &AnimationClip::isLooping);
    ZORVAN_OPTIONAL(curves);
    type.Field("events", &AnimationClip::authoredEvents);
}

AnimationClip::AnimationClip(std::string frames) : frames(std::move(frames)), events(MakeRef<EventList>()) {}
AnimationClip::~AnimationClip() = default;

void AnimationClip::AddEvent(AnimationEvent event) {
    // An event goes behind those with the same time, so that events of equal time stay in the
    // order in which they were added.
    const auto place = std::upper_bound(events->begin(), events->end(), event.time,
                                        [](float time, const AnimationEvent& other) { return time < other.time; });
    // The place is kept as an index, because the next line may replace the list and the iterator
    // would then belong to the old one.
    const auto index = place - events->begin();
    // Other holders of a shared list keep it unchanged, and only this clip gets the new event.
    if (events.IsShared()) events = MakeRef<EventList>(*events);
    events->insert(events->begin() + index, std::move(event));
}

void AnimationClip::OnLoaded() {
    ZORVAN_ASSERT(pictures.empty()); // call this only once for a clip
    if (frameRate <= 0) {
        ReportField(*this, "frameRate", Concat("expected a number above 0, found ", frameRate));
        frameRate = 10;
    }
    for (const std::string& path : ListPictures(frames)) {
        const Assets::Named found = Assets::LoadNamed(path, TypeOf<Asset>);
        if (!found.problem.empty()) Log::Error(FindPlace(*this, frames), ": frames: ", found.problem);
        // A picture that had a problem still gets an entry, so it counts towards the clip's
        // length.
        pictures.emplace_back(static_cast<Asset*>(found.object));
    }
    // Twelve pictures at a rate of 10 last 1.2 s, but a curve whose last key is at 1.5 s extends
    // this to 1.5 s. A clip without any duration gets the time of one picture, so the length ends
    // up above 0.
    if (length <= 0) {
        length = static_cast<float>(pictures.size()) / frameRate;
        for (const auto& [path, curve] : curves)
            if (!curve.IsEmpty()) length = std::max(length, curve.GetKeys().back().time);
        if (length <= 0) length = 1 / frameRate;
    }
    for (const AuthoredEvent& event : std::exchange(authoredEvents, {})) {
        // The index of a picture takes precedence over a time: index 3 at a rate of 10 gives 0.3
        // s.
        float time = event.frame >= 0 ? static_cast<float>(event.frame) / frameRate : event.time;
        if (time < 0) time = length;
        if (time > length)
            Log::Error(FindPlace(*this, event.call), ": events: \"", event.call,
                       "\": expected a time up to the clip's end at ", length, " s, found ", time, " s");
        AddEvent({time, event.call, event.with.Get()});
    }
}

} // namespace Zorvan
