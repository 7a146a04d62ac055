#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipSource.h"

namespace Zorvan {

/// A number or switch that code sets on an animator. A trigger goes off again once a transition has used it.
struct AnimatorParameter {
    float value = 0;
    bool isTrigger = false;
    /// The HashName of its name.
    int hash = 0;

    static void Describe(RecordBuilder<AnimatorParameter>& record);
};

/// A way from one state to another, open while all its conditions hold: "move > 0 and !attack". The word "end" waits
/// until the clip has run through, and so does a way without conditions.
struct StateTransition {
    struct Condition {
        enum class Is { Above, Below, Equal, Unequal };
        int parameter = 0;
        Is is = Is::Unequal;
        float value = 0;
    };

    std::string to, when;
    /// What the texts mean: the number of the state in its layer, and parameters by their numbers.
    int target = -1;
    bool waitsForEnd = false;
    std::vector<Condition> conditions;

    static void Describe(RecordBuilder<StateTransition>& record);
};

/// One thing that the animated node can be doing, and the clip that shows it.
struct AnimatorState {
    std::string name;
    ClipSource clip;
    /// The parameter that says how fast the clip plays, negative ones backwards; without it the speed is 1.
    std::string speed;
    /// Begins again at the end even when the clip itself does not loop.
    bool isLooping = false;
    std::vector<StateTransition> next;
    /// The HashName of the name, the place of the clip in the controller, and the number of the parameter or -1.
    int hash = 0, clipPlace = 0, speedParameter = -1;

    static void Describe(RecordBuilder<AnimatorState>& record);
};

/// States of which one plays at a time, the first one to begin with.
struct AnimatorLayer {
    std::vector<AnimatorState> states;
    /// Ways that lead out of every state.
    std::vector<StateTransition> any;

    /// Returns the number of a state by its HashName, or -1.
    int FindState(int hash) const;

    static void Describe(RecordBuilder<AnimatorLayer>& record);
};

/// The states of a kind of thing, such as a creature or a window, and what leads from one to the next. Most have one
/// layer; the states of further layers play at the same time.
class StateController final : public AnimatorController {
    ZORVAN_CLASS(StateController, AnimatorController)
public:
    const std::vector<AnimatorLayer>& GetLayers() const { return layers; }
    const std::vector<AnimatorParameter>& GetParameters() const { return parameters; }
    /// Returns the number of a parameter by its HashName, or -1.
    int FindParameter(int hash) const;

    /// Returns the names of the clips by their numbers.
    const std::vector<std::string>& GetClipNames() const { return clipNames; }
    /// Returns the number of the clip with this name, or -1.
    int FindClip(std::string_view name) const;

    /// Returns the way that leads on from a state with these values of the parameters, or null. Triggers that opened it
    /// go off.
    const StateTransition* FindWay(const AnimatorLayer& layer, int state, bool hasEnded,
                                   std::vector<float>& values) const;

    const StateController* GetStates() const override { return this; }
    AnimationClip* GetClip(int place) const override;
    void OnLoaded() override;

private:
    std::map<std::string, AnimatorParameter> authoredParameters;
    /// The first layer as the file gives it; it comes before the others.
    std::vector<AnimatorState> states;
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
    /// Lets the triggers that opened a way go off. Returns whether there were any.
    bool UseTriggers(const StateTransition& way, std::vector<float>& values) const;
};

} // namespace Zorvan
