/*
 * Forwards parameters, states, speed and clip replacements to the animator in playerObject, and
 * skips each of these calls while that pointer is null. Assigned values wait in two maps, one for
 * bools and one for floats, until Refresh or RefreshAll sends them through Set. Clip replacement
 * works on a second pair of members: a map of the clips found at first use, and an override
 * controller that is created on the first SetAnimation.
 */
#include "tree/model/AnimatorLeaf.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game {

void FAnimationArgumentDefine::Describe(RecordBuilder<FAnimationArgumentDefine>& record) {
    record.Field("_animator", &FAnimationArgumentDefine::animator);
    record.Field("_floatParameters", &FAnimationArgumentDefine::floatParameters);
}

void AnimatorLeaf::Construct() {
    SkillLeaf::Construct();
    // This only fills the float map. Nothing reaches the animator until Refresh or RefreshAll is
    // called, so playerObject may still be null here.
    if (argumentData) InitParameters(argumentData->floatParameters, floatParameterHashDict);
}

void AnimatorLeaf::Refresh(int parameter) {
    // The two maps are searched separately. A hash that is in both is sent twice, first as a bool
    // and then as a float, and an unknown hash sends nothing.
    if (const auto found = boolParameterHashDict.find(parameter); found != boolParameterHashDict.end())
        Set(parameter, found->second);
    if (const auto found = floatParameterHashDict.find(parameter); found != floatParameterHashDict.end())
        Set(parameter, found->second);
}

void AnimatorLeaf::RefreshAll() {
    for (const auto& [parameter, value] : boolParameterHashDict) Set(parameter, value);
    for (const auto& [parameter, value] : floatParameterHashDict) Set(parameter, value);
}

void AnimatorLeaf::Set(int parameter) {
    if (playerObject) playerObject->SetTrigger(parameter);
}
void AnimatorLeaf::Set(int parameter, bool value) {
    if (playerObject) playerObject->SetBool(parameter, value);
}
void AnimatorLeaf::Set(int parameter, int value) {
    if (playerObject) playerObject->SetInteger(parameter, value);
}
void AnimatorLeaf::Set(int parameter, float value) {
    if (playerObject) playerObject->SetFloat(parameter, value);
}

void AnimatorLeaf::Replay(int state) {
    if (!playerObject) return;
    playerObject->SetEnabled(true);
    playerObject->Play(state, 0);
}

bool AnimatorLeaf::HasState(int state) const { return playerObject && playerObject->HasState(state); }
// Without an animator the speed reads as 1, so IsPaused returns false even after Pause.
float AnimatorLeaf::GetSpeed() const { return playerObject ? playerObject->speed : 1; }
void AnimatorLeaf::SetSpeed(float value) {
    if (playerObject) playerObject->speed = value;
}
float AnimatorLeaf::GetDuration() const { return playerObject ? playerObject->GetStateLength() : 0; }

AnimationClip* AnimatorLeaf::GetAnimation(const std::string& name) {
    // SetAnimation writes to the override controller and not to this map, which is why the result
    // stays the original clip.
    if (!hasOverrideMap) InitOverriderMap();
    return animationOverrideMap.GetItem(name);
}

void AnimatorLeaf::SetAnimation(const std::string& name, AnimationClip* clip) {
    if (!animatorOverrider) InitOverrider();
    // The pointer is tested again because InitOverrider leaves it null when there is no animator.
    if (animatorOverrider) animatorOverrider->SetOverride(name, clip);
}

void AnimatorLeaf::InitOverriderMap() {
    if (!playerObject) return;
    hasOverrideMap = true;
    AnimatorController* controller = playerObject->GetController();
    if (!controller) return;
    // A controller that already has overrides supplies its own pairs, so the replacements it holds
    // at this moment count as the originals.
    if (auto* layer = controller->As<OverrideController>()) {
        const auto overrides = layer->GetOverrides();
        animationOverrideMap.assign(overrides.begin(), overrides.end());
        return;
    }
    animationOverrideMap.clear();
    // A plain controller has no replacements, so each clip is paired with itself: clips A and B
    // give (A, A) and (B, B).
    for (AnimationClip* clip : controller->GetClips()) animationOverrideMap.emplace_back(clip, clip);
}

void AnimatorLeaf::InitOverrider() {
    if (!playerObject) return;
    // The map must be read before AddOverride, while the controller is still the one the model
    // came with.
    if (!hasOverrideMap) InitOverriderMap();
    // A pooled role calls this function in each of its lives, but its animator needs only one override.
    if (!animatorOverrider) animatorOverrider = &playerObject->AddOverride();
    animatorOverrider->SetOverrides(animationOverrideMap);
}

} // namespace Zorvan::Game
