#pragma once

#include <memory>
#include <vector>

#include "engine/animation/AnimationPlayer.h"
#include "engine/animation/HashName.h"

namespace Zorvan {

class AnimationClip;
class AnimatorController;
class OverrideController;
class StateController;
struct AnimatorState;

/// Plays the clips of an AnimatorController on its node and below it. The controller has states, each with a clip. Code
/// sets parameters, which cause transitions from one state to another, or plays a state by its name.
///
/// Whenever the node becomes active, the animator starts again with the first state and resets all parameters. So set
/// parameters only after the node was activated. If only the component is disabled, the animation pauses.
class Animator final : public AnimationPlayer {
    ZORVAN_CLASS(Animator, AnimationPlayer)
public:
    /// The speed of the animation: 1 is normal, and 0 holds the current pose. It is multiplied by the speed of the
    /// current state, which may be negative.
    float speed = 1;

    Animator();
    ~Animator() override;

    AnimatorController* GetController() const;
    /// Sets the controller and starts with its first state. Does nothing if the animator already has this controller.
    void SetController(AnimatorController* value);
    /// Adds an OverrideController, which can replace clips for this animator alone. The animation continues. The
    /// override exists as long as the animator.
    OverrideController& AddOverride();

    // Parameters and states are given by the HashName of their names. Unknown ones are ignored.

    void SetBool(int parameter, bool value) { SetFloat(parameter, value ? 1.0f : 0.0f); }
    void SetInteger(int parameter, int value) { SetFloat(parameter, static_cast<float>(value)); }
    void SetFloat(int parameter, float value);
    /// Sets a trigger, which stays on until a transition has used it.
    void SetTrigger(int parameter) { SetFloat(parameter, 1); }
    float GetFloat(int parameter) const;

    /// Plays a state in the first layer that has it. `normalizedTime` is the point of the clip at which the state
    /// begins: 0 is the start, and 1 the end. Pass 0 as `state` for the current state.
    void Play(int state, float normalizedTime = 0);
    /// Returns true if the first layer has the state.
    bool HasState(int state) const;

    // These functions return what the first layer is playing.

    int GetState() const;
    /// Returns how far the clip of the current state has played: 0 is its start, and 1 its end. If the state loops, the
    /// number continues above 1. Otherwise it stops at exactly 1, or at 0 if the clip plays backwards.
    float GetNormalizedTime() const;
    /// Returns the length of the current clip in seconds.
    float GetStateLength() const;

    /// Searches again for all nodes and fields that the clips animate, and starts as if the node had just become
    /// active.
    void Rebind();
    /// Advances the animation by the given number of seconds and shows the new pose at once. Does nothing while the
    /// node is inactive.
    void Update(float seconds);

private:
    /// The current state of one layer of the controller.
    struct Playing {
        int state = 0;
        double time = 0;
        /// True until the events at the start of the state were called.
        bool isFresh = true;
        /// The clip that was last shown for the state, or null.
        Ptr<AnimationClip> clip;
    };

    Ptr<AnimatorController> controller;
    std::vector<std::unique_ptr<OverrideController>> ownLayers;
    /// The current values of the parameters, in the order of StateController::GetParameters.
    std::vector<float> values;
    /// The current state of each layer.
    std::vector<Playing> layers;

    /// Returns the controller without the overrides of this animator.
    Ptr<AnimatorController> GetSharedController() const;
    const StateController* GetStates() const;
    /// Finds the value of a parameter. Returns its index in `values`, or -1 if the parameter has no value.
    int FindValue(int parameter) const;

    void Begin() override;
    void Advance(float seconds) override;
    void Enter(std::size_t layer, int state, double time);
    /// Makes the first transition that is possible now, if any. Uses `seconds` only to find out whether the current
    /// clip plays backwards.
    void TakeWay(std::size_t layer, float seconds);
    /// Advances the current state. Returns false if an event of the clip has stopped the animator.
    bool Move(std::size_t layer, float seconds);
    void Show(Playing& playing, AnimationClip& clip, bool isForced);

    const AnimatorState& GetPlan(std::size_t layer) const;
    /// Returns by how many seconds the clip of a state advances in the given time. The result is negative if the clip
    /// plays backwards.
    float GetWay(const AnimatorState& state, float seconds) const;
};

} // namespace Zorvan
