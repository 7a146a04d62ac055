/*
 * Looks up and replaces clips in a list of pairs, where first is the original clip and second its
 * replacement. The public methods build a condition, by pointer or by name, and pass it to Find or
 * Replace, which act on the first match.
 */
#include "framework/animation/AnimationClipOverrides.h"

#include <algorithm>

#include "engine/animation/AnimationClip.h"

namespace Zorvan::Runtime {

namespace {

auto Is(const AnimationClip* clip) {
    return [clip](const OverrideController::Pair& pair) { return pair.first == clip; };
}
// The condition holds only a view of the name, so it must not outlive the caller's string. Pairs
// without an original clip never match.
auto IsNamed(std::string_view name) {
    return [name](const OverrideController::Pair& pair) { return pair.first && pair.first->GetName() == name; };
}

template<class Condition> AnimationClip* Find(const AnimationClipOverrides& pairs, Condition condition) {
    const auto found = std::find_if(pairs.begin(), pairs.end(), condition);
    return found == pairs.end() ? nullptr : found->second.Get();
}

template<class Condition> void Replace(AnimationClipOverrides& pairs, Condition condition, AnimationClip* value) {
    const auto found = std::find_if(pairs.begin(), pairs.end(), condition);
    if (found != pairs.end()) found->second = value;
}

} // namespace

AnimationClip* AnimationClipOverrides::GetItem(const AnimationClip* clip) const { return Find(*this, Is(clip)); }
AnimationClip* AnimationClipOverrides::GetItem(std::string_view name) const { return Find(*this, IsNamed(name)); }
void AnimationClipOverrides::SetItem(const AnimationClip* clip, AnimationClip* value) {
    Replace(*this, Is(clip), value);
}
void AnimationClipOverrides::SetItem(std::string_view name, AnimationClip* value) {
    Replace(*this, IsNamed(name), value);
}

} // namespace Zorvan::Runtime
