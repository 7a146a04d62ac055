/*
 * Runs the states of a controller, one current state per layer. Begin copies the default parameter
 * values and enters state 0 of each layer. In each frame, Advance lets a layer first take a
 * possible transition and then move its clip, show the pose and call the passed events. Times are
 * counted in clip lengths, not seconds. Showing a pose or calling an event can run code that
 * changes `controller` and `layers`, so state is stored before such calls and checked again after
 * them.
 */
#include "engine/animation/Animator.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/OverrideController.h"
#include "engine/animation/StateController.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Animator) {
    // The getter leaves out the overrides in `ownLayers`, which belong to this animator alone.
    type.Property("controller", &Animator::GetSharedController, &Animator::SetController);
    ZORVAN_OPTIONAL(speed);
}

Animator::Animator() = default;
// Defined here because destroying the unique_ptrs in `ownLayers` needs the complete
// OverrideController, which the header only declares.
Animator::~Animator() = default;

AnimatorController* Animator::GetController() const { return controller; }

// Goes from the newest override to the oldest. With A on the shared controller C and B on A,
// `shared` becomes B, A and then C. If SetController has set another controller since, no override
// matches and that one is returned.
Ptr<AnimatorController> Animator::GetSharedController() const {
    AnimatorController* shared = controller;
    for (auto layer = ownLayers.rbegin(); layer != ownLayers.rend(); ++layer)
        if (shared == layer->get()) shared = (*layer)->GetBase();
    return shared;
}

const StateController* Animator::GetStates() const { return controller ? controller->GetStates() : nullptr; }

void Animator::SetController(AnimatorController* value) {
    if (controller.Get() == value) return;
    controller = value;
    // While the animator is inactive, Begin does not run. The old state numbers could then lie
    // outside the new controller's states, but 0 is its first state.
    for (Playing& playing : layers) playing.state = 0;
    if (IsAwake()) Begin();
}

OverrideController& Animator::AddOverride() {
    // The current controller becomes the base, so this must come before `controller` changes.
    // Begin is not needed, since an override uses the states of its base and the numbers in
    // `layers` keep their meaning.
    ownLayers.push_back(std::make_unique<OverrideController>(controller));
    controller = ownLayers.back().get();
    return *ownLayers.back();
}

// `values` may still be those of a former controller while the animator is inactive, hence the
// check against its size. The cast to int keeps -1 from being compared as a huge unsigned number.
int Animator::FindValue(int parameter) const {
    const StateController* states = GetStates();
    const int number = states ? states->FindParameter(parameter) : -1;
    return number < static_cast<int>(values.size()) ? number : -1;
}

void Animator::SetFloat(int parameter, float value) {
    // Must come first: if Wake ran later, Begin would reset the value that was just set.
    Wake();
    if (const int number = FindValue(parameter); number >= 0) values[static_cast<std::size_t>(number)] = value;
}

float Animator::GetFloat(int parameter) const {
    const int number = FindValue(parameter);
    return number >= 0 ? values[static_cast<std::size_t>(number)] : 0;
}

void Animator::Play(int state, float normalizedTime) {
    Wake();
    const StateController* states = GetStates();
    if (!states || !IsAwake()) return;
    if (state == 0) state = GetState();
    for (std::size_t layer = 0; layer < layers.size(); ++layer) {
        const int number = states->GetLayers()[layer].FindState(state);
        if (number >= 0) return Enter(layer, number, normalizedTime);
    }
}

bool Animator::HasState(int state) const {
    const StateController* states = GetStates();
    return states && !states->GetLayers().empty() && states->GetLayers().front().FindState(state) >= 0;
}

// Returns 0 if nothing can be playing, which no HashName equals.
int Animator::GetState() const {
    const StateController* states = GetStates();
    return layers.empty() || !states || states->GetLayers().empty() ? 0 : GetPlan(0).hash;
}

float Animator::GetNormalizedTime() const { return layers.empty() ? 0 : static_cast<float>(layers.front().time); }

float Animator::GetStateLength() const {
    return layers.empty() || !layers.front().clip ? 0 : layers.front().clip->GetLength();
}

void Animator::Rebind() {
    // The bindings must be dropped before Begin, which already shows the first pose.
    puppet.Forget();
    for (Playing& playing : layers) playing.clip = nullptr;
    if (IsAwake()) Begin();
}

void Animator::Update(float seconds) {
    Wake();
    // An inactive animator must not advance, because it may still have the layers of a former controller.
    if (IsAwake()) Advance(seconds);
}

void Animator::Begin() {
    values.clear();
    const StateController* states = GetStates();
    if (!states) return layers.clear();
    // The values are complete before the first Enter, because showing a pose can run code that
    // sets parameters.
    for (const AnimatorParameter& parameter : states->GetParameters()) values.push_back(parameter.value);
    // Layers that remain keep their last clip, so that Show can tell the puppet which clip it
    // leaves.
    layers.resize(states->GetLayers().size());
    for (std::size_t layer = 0; layer < layers.size(); ++layer) Enter(layer, 0, 0);
}

const AnimatorState& Animator::GetPlan(std::size_t layer) const {
    // While the animator is inactive, `layers` may still belong to a former controller that had more layers. Callers
    // must not ask for those.
    ZORVAN_ASSERT(layer < GetStates()->GetLayers().size());
    return GetStates()->GetLayers()[layer].states[static_cast<std::size_t>(layers[layer].state)];
}

// A negative `speedParameter` means that the state has none. Otherwise the parameter's value is
// the factor: 0.5 seconds at a value of -2 give -1 second.
float Animator::GetWay(const AnimatorState& state, float seconds) const {
    return state.speedParameter < 0 ? seconds : seconds * values[static_cast<std::size_t>(state.speedParameter)];
}

void Animator::Advance(float seconds) {
    // Checks before each step that the layer and the controller still exist. The step before may have run code that
    // changes the controller of this animator: an event, or the OnEnable of a component.
    for (std::size_t layer = 0; layer < layers.size() && GetStates(); ++layer) {
        TakeWay(layer, seconds * speed);
        if (layer < layers.size() && GetStates() && !Move(layer, seconds * speed)) return;
    }
}

void Animator::TakeWay(std::size_t layer, float seconds) {
    const Playing& playing = layers[layer];
    // Backwards, the end of the clip is time 0. A way of 0 counts as forwards.
    const bool isAtEnd = GetWay(GetPlan(layer), seconds) < 0 ? playing.time <= 0 : playing.time >= 1;
    const StateController& states = *GetStates();
    // A fresh state never counts as ended, so a state entered at time 1 gets its Move first. At
    // most one transition is taken per layer and call, and the new state moves in the same frame.
    if (const StateTransition* way =
            states.FindWay(states.GetLayers()[layer], playing.state, isAtEnd && !playing.isFresh, values))
        Enter(layer, way->target, 0);
}

// Calls no events itself. `isFresh` makes the next Move that has a way include those exactly at
// `time`.
void Animator::Enter(std::size_t layer, int state, double time) {
    Playing& playing = layers[layer];
    playing.state = state;
    playing.time = time;
    playing.isFresh = true;
    if (AnimationClip* clip = controller->GetClip(GetPlan(layer).clipPlace)) Show(playing, *clip, true);
}

bool Animator::Move(std::size_t layer, float seconds) {
    const AnimatorState& state = GetPlan(layer);
    AnimationClip* clip = controller->GetClip(state.clipPlace);
    // A state without a clip does not advance, and its layer does not keep the other layers from
    // moving.
    if (!clip) return true;
    Playing& playing = layers[layer];
    const bool isLooping = state.isLooping || clip->IsLooping(), isFresh = playing.isFresh;
    const double from = playing.time, way = GetWay(state, seconds) / clip->GetLength();
    // A loop goes from 0.9 by 0.25 to 1.15, while another clip stops at exactly 1, which TakeWay
    // recognizes as the end.
    const double to = isLooping ? from + way : std::clamp(from + way, 0.0, 1.0);
    // Stored before Show and MakeCalls, because code that they run may call Play, whose new time
    // must not be overwritten.
    playing.time = to;
    playing.isFresh = isFresh && way == 0; // events at the start of the clip wait until time passes
    Show(playing, *clip, isFresh);
    return way == 0 || MakeCalls(*clip, from, to, isLooping, isFresh);
}

void Animator::Show(Playing& playing, AnimationClip& clip, bool isForced) {
    // Only times outside 0 to 1 are wrapped: 1.25 becomes 0.25 and -0.25 becomes 0.75. Exactly 1
    // stays 1, so a clip that has ended holds its last pose.
    const double time = playing.time, moment = time < 0 || time > 1 ? time - std::floor(time) : time;
    // `playing` is not used after this line, since the calls of the puppet may run code that
    // resizes `layers`.
    const Ptr<AnimationClip> last = std::exchange(playing.clip, &clip);
    const bool isOther = last.Get() != &clip;
    if (isOther) puppet.Leave(last, clip);
    puppet.Show(clip, moment, isForced || isOther);
}

} // namespace Zorvan
