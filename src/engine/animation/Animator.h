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

/// Plays the clips of a controller on its node and what is below it. Code sets parameters, which lead from one state to
/// the next, or names a state to play.
///
/// Each time the node becomes active the animator begins anew: parameters at their first values, the first state at its
/// start. So write parameters after the node was activated. Switching off the component only freezes it.
class Animator final : public AnimationPlayer {
    ZORVAN_CLASS(Animator, AnimationPlayer)
public:
    /// How fast the states are played. At 0 the pose is still shown. States have speeds of their own, which may be
    /// negative.
    float speed = 1;

    Animator();
    ~Animator() override;

    AnimatorController* GetController() const;
    /// Sets the controller. Another one begins with its first state.
    void SetController(AnimatorController* value);
    /// Puts a layer over the controller in which this animator gets clips of its own. The animation goes on, and the
    /// layer lasts as long as the animator.
    OverrideController& AddOverride();

    // Parameters and states go by the HashName of their names. Unknown ones are ignored.

    void SetBool(int parameter, bool value) { SetFloat(parameter, value ? 1.0f : 0.0f); }
    void SetInteger(int parameter, int value) { SetFloat(parameter, static_cast<float>(value)); }
    void SetFloat(int parameter, float value);
    /// Sets a trigger, which stays on until a transition has used it.
    void SetTrigger(int parameter) { SetFloat(parameter, 1); }
    float GetFloat(int parameter) const;

    /// Plays a state in the first layer that has it, from a moment between its start, 0, and its end, 1. State 0 stands
    /// for the one that is playing.
    void Play(int state, float normalizedTime = 0);
    /// Returns true if the first layer has the state.
    bool HasState(int state) const;

    // What the first layer plays.

    int GetState() const;
    /// Returns the moment of the state, with 1 for the end of its clip. A state that loops counts on, one that does not
    /// stops at exactly 0 or 1.
    float GetNormalizedTime() const;
    /// Returns the seconds that the clip takes at speed 1.
    float GetStateLength() const;

    /// Looks for all that the clips name anew, and begins as if the node had just become active.
    void Rebind();
    /// Moves on by so many seconds and shows the pose at once. While the node is inactive nothing happens.
    void Update(float seconds);

private:
    /// What one layer of the controller plays.
    struct Playing {
        int state = 0;
        double time = 0;
        /// True until the calls at the first moment have been made.
        bool isFresh = true;
        /// The clip that is shown for the state.
        Ptr<AnimationClip> clip;
    };

    Ptr<AnimatorController> controller;
    std::vector<std::unique_ptr<OverrideController>> ownLayers;
    /// By the numbers of the parameters and layers.
    std::vector<float> values;
    std::vector<Playing> layers;

    /// Returns the controller without the layers that belong to this animator.
    Ptr<AnimatorController> GetSharedController() const;
    const StateController* GetStates() const;
    /// Returns the number of a parameter that has a value, or -1.
    int FindValue(int parameter) const;

    void Begin() override;
    void Advance(float seconds) override;
    void Enter(std::size_t layer, int state, double time);
    /// Goes on to the next state when a way is open.
    void TakeWay(std::size_t layer, float seconds);
    /// Moves on in the state. Returns false if a call of the clip has put the animator to sleep.
    bool Move(std::size_t layer, float seconds);
    void Show(Playing& playing, AnimationClip& clip, bool isForced);

    const AnimatorState& GetPlan(std::size_t layer) const;
    /// Returns how far the clip of a state gets in so many seconds. It is negative if the clip plays backwards.
    float GetWay(const AnimatorState& state, float seconds) const;
};

} // namespace Zorvan
