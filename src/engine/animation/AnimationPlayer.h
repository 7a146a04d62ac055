#pragma once

#include "engine/animation/Puppet.h"
#include "engine/scene/Component.h"

namespace Zorvan {

struct AnimationEvent;

/// The clock that an animation uses.
enum class AnimationUpdateMode { Normal = 0, Physics = 1, Unscaled = 2 };

/// The base class of components that play clips on their node. All players advance once per frame, after OnFrame and
/// the routines, and then call the events that are due.
class AnimationPlayer : public Component {
    ZORVAN_CLASS(AnimationPlayer, Component)
public:
    /// The clock of the clips. Normal and Physics use game time. Unscaled uses real time, which goes on while the game
    /// is paused.
    AnimationUpdateMode updateMode = AnimationUpdateMode::Normal;

    ~AnimationPlayer() override;

    void OnEnable() override;
    void OnDisable() override;

protected:
    Puppet puppet;

    AnimationPlayer();

    /// Is called when the node has become active.
    virtual void Begin() {}
    /// Is called once per frame, with the time since the last frame.
    virtual void Advance(float seconds) = 0;

    /// Calls Begin, but only once each time the node becomes active. Does nothing while the node is inactive. OnEnable
    /// calls Wake. A disabled component gets no OnEnable, so functions that change the component call Wake first, too.
    void Wake();
    bool IsAwake() const { return isAwake; }

    /// Calls the events of a clip between the times `from` and `to`, in the order of playback. Both times are in
    /// lengths of the clip: 1 is its end, and a clip that loops continues above 1. An event exactly at `to` is called,
    /// and one exactly at `from` only if `isFresh` is true. If an event stops this component, skips the remaining
    /// events and returns false.
    bool MakeCalls(const AnimationClip& clip, double from, double to, bool isLooping, bool isFresh);

private:
    /// The index in the list of all AnimationPlayers, or -1 if this one was never active.
    std::int32_t place = -1;
    /// Grows by 1 each time this component starts or stops. If the number has changed after an event of a clip was
    /// called, this event has stopped the component.
    std::uint32_t life = 0;
    bool isAwake = false;

    static void AdvanceAll();
    void Step();
    void Sleep();
    bool MakeCall(const AnimationClip& clip, const AnimationEvent& event);

    static const bool isHooked;
};

} // namespace Zorvan
