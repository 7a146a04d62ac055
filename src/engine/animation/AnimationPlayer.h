#pragma once

#include "engine/animation/Puppet.h"
#include "engine/scene/Component.h"

namespace Zorvan {

struct AnimationEvent;

/// Which clock an animation follows.
enum class AnimationUpdateMode { Normal = 0, Physics = 1, Unscaled = 2 };

/// The base of components that play clips on their node. Once a frame, after OnFrame and routines, they move on in the
/// order in which they were made, and their clips make the calls whose moments have passed. Whoever wants to hear the
/// first call therefore still has time to sign up after the start.
class AnimationPlayer : public Component {
    ZORVAN_CLASS(AnimationPlayer, Component)
public:
    /// The clock that the clips follow. Physics is game time, as Normal is; Unscaled goes on while the game is paused.
    AnimationUpdateMode updateMode = AnimationUpdateMode::Normal;

    ~AnimationPlayer() override;

    void OnEnable() override;
    void OnDisable() override;

protected:
    Puppet puppet;

    AnimationPlayer();

    /// Is called when the node has become active.
    virtual void Begin() {}
    virtual void Advance(float seconds) = 0;

    /// Lets it begin when the node has become active since it was last asked. What is written to a player that is
    /// switched off already belongs to the new life of its node.
    void Wake();
    bool IsAwake() const { return isAwake; }

    /// Makes all calls of a clip that lie on the way from one moment to another, in their order, backwards from the
    /// last. Moments are counted in lengths of the clip; a clip that loops counts on. Those exactly at the end are
    /// made, and for a fresh start those at its beginning. Returns false if a call has put the player to sleep: the
    /// rest is dropped.
    bool MakeCalls(const AnimationClip& clip, double from, double to, bool isLooping, bool isFresh);

private:
    /// The place in the order of all players, or -1.
    std::int32_t place = -1;
    /// Counts how often the node came and went, so that a call notices when it has ended a life.
    std::uint32_t life = 0;
    bool isAwake = false;

    static void AdvanceAll();
    void Step();
    void Sleep();
    bool MakeCall(const AnimationClip& clip, const AnimationEvent& event);

    static const bool isHooked;
};

} // namespace Zorvan
