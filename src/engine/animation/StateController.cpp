/*
 * Turns the states, transitions and parameters of a file into indexes and then chooses transitions
 * with them. OnLoaded prepares the parameters first, then the states of each layer, then its
 * transitions, because each step looks up the results of the ones before. Errors in the file are
 * logged, and a transition that cannot be used gets the target -1. Afterwards FindWay checks the
 * transitions against the values that the caller holds for the parameters, so the controller
 * itself does not change while it is used.
 */
#include "engine/animation/StateController.h"

#include <algorithm>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/HashName.h"
#include "engine/content/FieldReport.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan {

void AnimatorParameter::Describe(RecordBuilder<AnimatorParameter>& record) {
    record.Short([](const Data& from, AnimatorParameter& to) {
        // A boolean becomes 1 or 0, so that conditions can compare every parameter as a number.
        to.value = from.IsBool() ? from.AsBool() : static_cast<float>(from.AsReal());
        to.isTrigger = from.IsText() && from.AsText() == "trigger";
        return from.IsBool() || from.IsNumber() || to.isTrigger;
    });
}

ZORVAN_RECORD(StateTransition, to, when);

void AnimatorState::Describe(RecordBuilder<AnimatorState>& record) {
    record.Field("name", &AnimatorState::name)
        .Field("clip", &AnimatorState::clip)
        .Field("speed", &AnimatorState::speed)
        .Field("loop", &AnimatorState::isLooping)
        .Field("next", &AnimatorState::next);
}

ZORVAN_RECORD(AnimatorLayer, states, any);

ZORVAN_DESCRIBE(StateController) {
    type.Field("parameters", &StateController::authoredParameters);
    ZORVAN_OPTIONAL(states, any, layers);
}

namespace {

template<class List> int FindHash(const List& list, int hash) {
    // If several entries have the same hash, the first one wins.
    for (std::size_t i = 0; i < list.size(); ++i)
        if (list[i].hash == hash) return static_cast<int>(i);
    return -1;
}

} // namespace

int AnimatorLayer::FindState(int hash) const { return FindHash(states, hash); }
int StateController::FindParameter(int hash) const { return FindHash(parameters, hash); }

AnimationClip* StateController::GetClip(int place) const {
    ZORVAN_ASSERT(place >= 0 && place < static_cast<int>(clips.size())); // the index must belong to this controller
    return clips[static_cast<std::size_t>(place)];
}

int StateController::FindClip(std::string_view name) const {
    const auto found = std::find(clipNames.begin(), clipNames.end(), name);
    return found == clipNames.end() ? -1 : static_cast<int>(found - clipNames.begin());
}

// Converts all names in the file to indexes, so that nothing has to be looked up by name later.

void StateController::OnLoaded() {
    ZORVAN_ASSERT(parameters.empty() && clips.empty()); // call this only once
    // The map is sorted by name, so the indexes follow the order of the names, not that of the
    // file.
    for (const auto& [name, authored] : authoredParameters)
        parameters.push_back({authored.value, authored.isTrigger, HashName(name)});
    // A file without any states gets an empty layer here, so that the check below reports it.
    if (!states.empty() || layers.empty()) layers.insert(layers.begin(), {std::move(states), std::move(any)});
    // A layer starts with its first state, so an empty one cannot be played. After this, `layers`
    // itself may be empty.
    if (std::erase_if(layers, [](const AnimatorLayer& layer) { return layer.states.empty(); }) > 0)
        Log::Error(GetPath(), ": a layer needs at least one state");
    for (AnimatorLayer& layer : layers) {
        // This needs a loop of its own: a transition may lead to a later state, which FindState
        // can find only when its hash is set.
        for (AnimatorState& state : layer.states) Prepare(state);
        for (AnimatorState& state : layer.states)
            for (StateTransition& way : state.next) Prepare(way, layer, state.name);
        for (StateTransition& way : layer.any) Prepare(way, layer, "any");
    }
}

void StateController::Prepare(AnimatorState& state) {
    state.hash = HashName(state.name);
    state.clipPlace = AddClip(state);
    if (state.speed.empty()) return;
    state.speedParameter = FindParameter(HashName(state.speed));
    if (state.speedParameter < 0)
        Log::Error(FindPlace(*this, state.speed), ": ", state.name, ".speed: there is no parameter \"", state.speed,
                   "\"");
}

int StateController::AddClip(const AnimatorState& state) {
    // States that name the same clip share one index. A source without a plain name goes by the
    // name of its state and always gets a new entry.
    const std::string_view plainName = state.clip.GetPlainName();
    const std::string name(plainName.empty() ? state.name : plainName);
    if (!plainName.empty())
        if (const int known = FindClip(name); known >= 0) return known;
    AnimationClip* clip = state.clip.Resolve(GetPath(), name);
    // A clip that could not be resolved is added as null, which keeps `clips` and `clipNames` in
    // step.
    clips.emplace_back(clip);
    clipNames.push_back(clip ? clip->GetName() : name);
    return static_cast<int>(clips.size()) - 1;
}

void StateController::Prepare(StateTransition& way, const AnimatorLayer& layer, const std::string& from) {
    way.target = layer.FindState(HashName(way.to));
    if (way.target < 0)
        Log::Error(FindPlace(*this, way.to), ": ", from, ": there is no state \"", way.to, "\" to go on to");
    if (way.when.empty()) way.waitsForEnd = true;
    std::string_view rest = way.when;
    // Takes one condition per round. In "move > 0 and !attack" the separator is at 8, so the first
    // text is "move > 0", and the rest starts at 13 with "!attack".
    while (!rest.empty()) {
        const std::size_t end = rest.find(" and ");
        const std::string_view text = Trim(rest.substr(0, end));
        rest = end == std::string_view::npos ? std::string_view() : rest.substr(end + 5);
        if (ReadCondition(text, way)) continue;
        Log::Error(FindPlace(*this, way.when), ": ", from,
                   ": expected conditions such as \"end\", \"attack\", \"!attack\" or ",
                   "\"move > 0\" with parameters of this file, found \"", text, "\"");
        // Closes the whole transition, even if its other conditions are valid. This is also what
        // keeps IsOpen from using a condition whose parameter is -1.
        way.target = -1;
    }
}

bool StateController::ReadCondition(std::string_view text, StateTransition& way) const {
    using Is = StateTransition::Condition::Is;
    if (text == "end") return way.waitsForEnd = true;
    // The defaults stand for "not equal to 0", so a bare name such as "attack" needs no further
    // work. A leading "!" turns this into "equal to 0".
    StateTransition::Condition condition;
    if (text.starts_with('!')) {
        condition.is = Is::Equal;
        text.remove_prefix(1);
    }
    struct Sign {
        std::string_view text;
        Is is;
    };
    // For "move > 0.5", finds the sign at 5, reads 0.5 as the number and leaves "move " as the
    // name.
    for (const Sign& sign : {Sign{"==", Is::Equal}, {"!=", Is::Unequal}, {">", Is::Above}, {"<", Is::Below}}) {
        const std::size_t at = text.find(sign.text);
        if (at == std::string_view::npos) continue;
        const std::string number(Trim(text.substr(at + sign.text.size())));
        char* end = nullptr;
        condition.is = sign.is;
        condition.value = std::strtof(number.c_str(), &end);
        // The number must fill the rest of the text. This also rejects "move >= 1": the sign found
        // is ">", and "= 1" is not a number.
        if (number.empty() || *end) return false;
        text = text.substr(0, at);
        break;
    }
    condition.parameter = FindParameter(HashName(Trim(text)));
    // Added even if the parameter is unknown; the caller then has to close the transition.
    way.conditions.push_back(condition);
    return condition.parameter >= 0;
}

const StateTransition* StateController::FindWay(const AnimatorLayer& layer, int state, bool hasEnded,
                                                std::vector<float>& values) const {
    ZORVAN_ASSERT(values.size() == parameters.size()); // the values must belong to this controller
    // These come before the transitions of the state itself, so they win if both are open.
    for (const StateTransition& way : layer.any) {
        if (!IsOpen(way, hasEnded, values)) continue;
        // A transition to the current state restarts it. Only a trigger may cause this, because a boolean that stays
        // true would restart the state in every frame.
        if (UseTriggers(way, values) || way.target != state) return &way;
    }
    // Here a transition may lead back to its own state without a trigger.
    for (const StateTransition& way : layer.states[static_cast<std::size_t>(state)].next) {
        if (!IsOpen(way, hasEnded, values)) continue;
        UseTriggers(way, values);
        return &way;
    }
    return nullptr;
}

bool StateController::IsOpen(const StateTransition& way, bool hasEnded, const std::vector<float>& values) const {
    // The target must be checked first, because a closed transition may contain a condition
    // without a valid parameter. With no conditions left to check, as for "end" alone, the result
    // below is true.
    if (way.target < 0 || (way.waitsForEnd && !hasEnded)) return false;
    return std::all_of(way.conditions.begin(), way.conditions.end(), [&](const StateTransition::Condition& condition) {
        const float value = values[static_cast<std::size_t>(condition.parameter)];
        switch (condition.is) {
        case StateTransition::Condition::Is::Above: return value > condition.value;
        case StateTransition::Condition::Is::Below: return value < condition.value;
        case StateTransition::Condition::Is::Equal: return value == condition.value;
        case StateTransition::Condition::Is::Unequal: return value != condition.value;
        }
        return false;
    });
}

bool StateController::UseTriggers(const StateTransition& way, std::vector<float>& values) const {
    bool isTriggered = false;
    // Goes through all conditions instead of stopping at the first trigger, so that each trigger
    // of the transition is reset. Call this only for an open transition, or triggers are lost
    // without effect.
    for (const StateTransition::Condition& condition : way.conditions) {
        const auto parameter = static_cast<std::size_t>(condition.parameter);
        if (!parameters[parameter].isTrigger) continue;
        values[parameter] = 0;
        isTriggered = true;
    }
    return isTriggered;
}

} // namespace Zorvan
