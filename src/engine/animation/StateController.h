#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipSource.h"

namespace Zorvan {

/// A number or boolean that code sets on an animator. A trigger is a boolean that becomes false again when a transition
/// has used it.
struct AnimatorParameter {
    float value = 0;
    bool isTrigger = false;
    /// The HashName of the parameter's name.
    int hash = 0;

    static void Describe(RecordBuilder<AnimatorParameter>& record);
};

/// A transition from one state to another. It happens when all conditions in `when` are true, such as "move > 0 and
/// !attack". The condition "end" means that the clip has ended. A transition without conditions happens at the end of
/// the clip.
struct StateTransition {
    struct Condition {
        enum class Is { Above, Below, Equal, Unequal };
        int parameter = 0;
        Is is = Is::Unequal;
        float value = 0;
    };

    std::string to, when;
    /// The index of the state `to` in its layer, or -1 if there is no such state.
    int target = -1;
    bool waitsForEnd = false;
    /// The conditions that the text in `when` lists. "end" is not among them, but sets `waitsForEnd`.
    std::vector<Condition> conditions;

    static void Describe(RecordBuilder<StateTransition>& record);
};

/// A state of an animated node, such as walking, with the clip that is played for it.
struct AnimatorState {
    std::string name;
    ClipSource clip;
    /// The name of the parameter that contains the speed of the clip. A negative speed plays the clip backwards. If the
    /// name is empty, the speed is 1.
    std::string speed;
    /// If true, the clip is repeated even if it does not loop by itself.
    bool isLooping = false;
    std::vector<StateTransition> next;
    int hash = 0,            ///< The HashName of `name`.
        clipPlace = 0,       ///< The index of the clip in the controller.
        speedParameter = -1; ///< The index of the parameter that `speed` names, or -1.

    static void Describe(RecordBuilder<AnimatorState>& record);
};

/// A group of states, of which one is played at a time. It starts with the first state.
struct AnimatorLayer {
    std::vector<AnimatorState> states;
    /// Transitions that are possible from every state.
    std::vector<StateTransition> any;

    /// Returns the index of the state with the given HashName, or -1.
    int FindState(int hash) const;

    static void Describe(RecordBuilder<AnimatorLayer>& record);
};

/// The states of an animated node, such as a creature or a window, with the transitions between them. Most controllers
/// have one layer. If there are several, each of them plays one of its states at the same time.
class StateController final : public AnimatorController {
    ZORVAN_CLASS(StateController, AnimatorController)
public:
    const std::vector<AnimatorLayer>& GetLayers() const { return layers; }
    const std::vector<AnimatorParameter>& GetParameters() const { return parameters; }
    /// Returns the index of the parameter with the given HashName, or -1.
    int FindParameter(int hash) const;

    /// Returns the names of all clips in the order of their indexes.
    const std::vector<std::string>& GetClipNames() const { return clipNames; }
    /// Returns the index of the clip with the given name, or -1.
    int FindClip(std::string_view name) const;

    /// Returns the first transition from `state` whose conditions are met, or null. `values` contains the parameters of
    /// the animator. Resets the triggers in `values` that the transition uses.
    const StateTransition* FindWay(const AnimatorLayer& layer, int state, bool hasEnded,
                                   std::vector<float>& values) const;

    const StateController* GetStates() const override { return this; }
    AnimationClip* GetClip(int place) const override;
    void OnLoaded() override;

private:
    std::map<std::string, AnimatorParameter> authoredParameters;
    /// The states that the file lists outside `layers`. OnLoaded makes them the first layer.
    std::vector<AnimatorState> states;
    /// The transitions that the file lists outside `layers`. OnLoaded moves them to the first layer, where they are
    /// possible from every state.
    std::vector<StateTransition> any;
    std::vector<AnimatorLayer> layers;
    std::vector<AnimatorParameter> parameters;
    std::vector<Ptr<AnimationClip>> clips;
    std::vector<std::string> clipNames;

    void Prepare(AnimatorState& state);
    void Prepare(StateTransition& transition, const AnimatorLayer& layer, const std::string& from);
    bool ReadCondition(std::string_view text, StateTransition& transition) const;
    int AddClip(const AnimatorState& state);
    bool IsOpen(const StateTransition& way, bool hasEnded, const std::vector<float>& values) const;
    /// Resets the triggers that a transition uses. Returns false if it uses none.
    bool UseTriggers(const StateTransition& way, std::vector<float>& values) const;
};

} // namespace Zorvan
