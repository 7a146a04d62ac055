/*
 * Keeps one shared list of the players that have ever been awake and steps them from a single
 * frame hook. A player joins the list at its first Wake and leaves it in its destructor; in
 * between, Wake and Sleep only switch its entry on and off. Step passes the delta of the chosen
 * clock to Advance of the derived class, which can then hand the stretch of time it played to
 * MakeCalls. `life` changes at each Wake and Sleep, so MakeCall can tell after an event whether
 * the player was stopped, or even stopped and started again.
 */
#include "engine/animation/AnimationPlayer.h"

#include <cmath>

#include "engine/animation/AnimationClip.h"
#include "engine/content/FieldReport.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/CallbackOrder.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Time.h"

namespace Zorvan {

ZORVAN_FIELDS(AnimationPlayer, updateMode);

namespace {

CallbackOrder& Players() {
    // Never deleted, because statics may still delete components at exit.
    static CallbackOrder* players = new CallbackOrder;
    return *players;
}

} // namespace

// The initializer registers the hook during static initialization, so no player has to do it.
const bool AnimationPlayer::isHooked = [] {
    FrameLoop::AddHook(FrameLoop::Moment::Animation, &AnimationPlayer::AdvanceAll);
    return true;
}();

AnimationPlayer::AnimationPlayer() : puppet(GetNode()) {}

AnimationPlayer::~AnimationPlayer() {
    // A player that was never awake has no entry, and its `place` is still -1.
    if (place >= 0) Players().Remove(0, place);
}

void AnimationPlayer::OnEnable() { Wake(); }

// If only the component was disabled, the player stays awake. The next OnEnable then finds
// `isAwake` set and does not call Begin, so the animation goes on from where it was.
void AnimationPlayer::OnDisable() {
    if (!GetNode().IsActiveInHierarchy()) Sleep();
}

void AnimationPlayer::Wake() {
    if (isAwake || !GetNode().IsActiveInHierarchy()) return;
    // Must be set before Begin, so that a Wake from code that Begin runs returns at once.
    isAwake = true;
    ++life;
    if (place < 0) Players().Add(*this, 0, place);
    Players().SetLive(0, place, true);
    Begin();
}

void AnimationPlayer::Sleep() {
    ZORVAN_ASSERT(place >= 0); // an override of OnEnable must call this class's OnEnable
    isAwake = false;
    ++life;
    Players().SetLive(0, place, false);
}

void AnimationPlayer::AdvanceAll() {
    Players().ForEach([](Component& component) {
        FrameLoop::Guard(component, "Advance", [&] { static_cast<AnimationPlayer&>(component).Step(); });
    });
    Players().Tidy();
}

void AnimationPlayer::Step() {
    if (IsEnabled())
        Advance(updateMode == AnimationUpdateMode::Unscaled ? Time::GetUnscaledDelta() : Time::GetDelta());
    else if (!GetNode().IsActiveInHierarchy()) // a disabled component gets no OnDisable when its node becomes inactive
        Sleep();
}

// Example: a loop from 0.8 to 1.3 covers the repetitions 0 and 1. An event at share 0.9 is called
// in repetition 0. One at share 0.1 has the moment 0.1 there, which is not passed, and 1.1 in
// repetition 1, which is.
bool AnimationPlayer::MakeCalls(const AnimationClip& clip, double from, double to, bool isLooping, bool isFresh) {
    if (clip.GetEvents().empty()) return true;
    const Ref<const AnimationClip::EventList> events = &clip.GetEvents();
    const double length = clip.GetLength();
    const bool isForward = to >= from;
    const auto isPassed = [&](double moment) {
        if (moment == from) return isFresh;
        return isForward ? moment > from && moment <= to : moment < from && moment >= to;
    };
    // The numbers of the repetitions in which `from` and `to` lie. A clip that does not loop has only repetition 0.
    const auto first = isLooping ? static_cast<std::int64_t>(isForward ? std::floor(from) : std::ceil(from) - 1) : 0;
    // Backwards, a whole number belongs to the repetition below it. From 0.2 to 0, `last` is -1,
    // so an event at the very end of the clip (-1 + 1 = 0) is called too.
    const auto last = isLooping ? static_cast<std::int64_t>(isForward ? std::floor(to) : std::ceil(to) - 1) : 0;
    const std::size_t count = events->size();
    for (std::int64_t round = first;; round += isForward ? 1 : -1) {
        for (std::size_t i = 0; i < count; ++i) {
            const AnimationEvent& event = (*events)[isForward ? i : count - 1 - i];
            const double share = event.time / length;
            // Without the first test, an event later than the end of the clip would be called in a
            // later repetition.
            if (share > 1 || !isPassed(static_cast<double>(round) + share)) continue;
            if (!MakeCall(clip, event)) return false;
        }
        if (round == last) return true;
    }
}

bool AnimationPlayer::MakeCall(const AnimationClip& clip, const AnimationEvent& event) {
    const Ptr<AnimationPlayer> self = this;
    const std::uint32_t currentLife = life;
    const auto& components = GetNode().GetComponents();
    const std::size_t count = components.size(); // components that an event adds do not get this event
    std::string_view expected;
    bool isHeard = false;
    for (std::size_t i = 0; i < count; ++i) {
        Component& component = *components[i];
        const Method* method = component.GetType().FindMethod(event.method);
        if (!method) continue;
        bool fits = true;
        FrameLoop::Guard(component, event.method.c_str(), [&] { fits = method->Call(component, event.argument); });
        // `self` is tested first, because no member may be read once it is null.
        if (!self || life != currentLife || !IsEnabled()) return false;
        isHeard = true;
        if (!fits) expected = method->GetExpected();
    }
    // The flag is part of the shared event, so a problem is logged once for all nodes that play
    // the clip. Playback goes on in either case.
    if ((isHeard && expected.empty()) || event.isReported) return true;
    event.isReported = true;
    const std::string call = Concat(FindPlace(clip, event.method), ": events: \"", event.method, "\"");
    if (isHeard)
        Log::Error(call, " takes ", expected);
    else
        Log::Warning(call, ": no component of ", GetNode().GetPath(), " has such an operation");
    return true;
}

} // namespace Zorvan
