#include "tree/model/AnimatorLeaf.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/OverrideController.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game {

void FAnimationArgumentDefine::Describe(RecordBuilder<FAnimationArgumentDefine>& record) {
    record.Field("_animator", &FAnimationArgumentDefine::animator);
    record.Field("_floatParameters", &FAnimationArgumentDefine::floatParameters);
}

template<class Match> const AnimationOverrideMap::Pair* AnimationOverrideMap::Find(Match&& match) const {
    for (const Pair& pair : pairs)
        if (pair.first && match(*pair.first)) return &pair;
    return nullptr;
}

AnimationClip* AnimationOverrideMap::Get(const AnimationClip* clip) const {
    const Pair* pair = Find([&](const AnimationClip& base) { return &base == clip; });
    return pair ? pair->second.Get() : nullptr;
}

AnimationClip* AnimationOverrideMap::Get(const std::string& name) const {
    const Pair* pair = Find([&](const AnimationClip& base) { return base.GetName() == name; });
    return pair ? pair->second.Get() : nullptr;
}

void AnimationOverrideMap::Set(const AnimationClip* clip, AnimationClip* replacement) {
    if (const Pair* pair = Find([&](const AnimationClip& base) { return &base == clip; }))
        const_cast<Pair*>(pair)->second = replacement;
}

void AnimationOverrideMap::Set(const std::string& name, AnimationClip* replacement) {
    if (const Pair* pair = Find([&](const AnimationClip& base) { return base.GetName() == name; }))
        const_cast<Pair*>(pair)->second = replacement;
}

void AnimatorLeaf::Construct() {
    SkillLeaf::Construct();
    if (argumentData) InitParameters(argumentData->floatParameters, floatParameterHashDict);
}

Animator* AnimatorLeaf::GetPlayer() const { return playerObject; }

void AnimatorLeaf::Refresh(int parameter) {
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
float AnimatorLeaf::GetSpeed() const { return playerObject ? playerObject->GetSpeed() : 1; }
void AnimatorLeaf::SetSpeed(float value) {
    if (playerObject) playerObject->SetSpeed(value);
}
float AnimatorLeaf::GetDuration() const { return playerObject ? playerObject->GetStateLength() : 0; }

AnimationClip* AnimatorLeaf::GetAnimation(const std::string& name) {
    if (!hasOverrideMap) InitOverriderMap();
    return animationOverrideMap.Get(name);
}

void AnimatorLeaf::SetAnimation(const std::string& name, AnimationClip* clip) {
    if (!animatorOverrider) InitOverrider();
    if (animatorOverrider) animatorOverrider->SetOverride(name, clip);
}

void AnimatorLeaf::InitOverriderMap() {
    if (!playerObject) return;
    hasOverrideMap = true;
    auto& pairs = animationOverrideMap.GetPairs();
    AnimatorController* controller = playerObject->GetController();
    if (!controller) return;
    if (auto* layer = controller->As<OverrideController>()) {
        pairs = layer->GetOverrides();
        return;
    }
    pairs.clear();
    for (AnimationClip* clip : controller->GetClips()) pairs.emplace_back(clip, clip);
}

void AnimatorLeaf::InitOverrider() {
    if (!playerObject) return;
    if (!hasOverrideMap) InitOverriderMap();
    animatorOverrider = &playerObject->AddOverride();
    animatorOverrider->SetOverrides(animationOverrideMap.GetPairs());
}

} // namespace Zorvan::Game
