#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipSource.h"

namespace Zorvan {

/// Another controller with some of its clips replaced: how creatures that behave alike get pictures of their own. The
/// base may itself be such a layer. Clips are always named as the states name them, whatever stands in for them.
class OverrideController final : public AnimatorController {
    ZORVAN_CLASS(OverrideController, AnimatorController)
public:
    /// A clip of the states, and what is played in its place, or null.
    using Pair = std::pair<Ptr<AnimationClip>, Ptr<AnimationClip>>;

    explicit OverrideController(AnimatorController* base = nullptr) : base(base) {}

    AnimatorController* GetBase() const { return base; }

    /// Returns all clips of the states with their replacements, those of the layers below included.
    std::vector<Pair> GetOverrides() const;
    void SetOverrides(const std::vector<Pair>& overrides);
    /// Shows another clip wherever the named one is played. Pass null to give the clip back. Unknown names are ignored.
    void SetOverride(std::string_view name, AnimationClip* replacement);

    const StateController* GetStates() const override { return base ? base->GetStates() : nullptr; }
    AnimationClip* GetClip(int place) const override;
    void OnLoaded() override;

private:
    Ptr<AnimatorController> base;
    std::map<std::string, ClipSource> clips;
    /// The replacements by the numbers of the clips that they stand in for. Those at the end may be missing.
    std::vector<Ptr<AnimationClip>> replacements;

    bool StandsOnItself() const;
    AnimationClip* GetReplacement(int place) const;
    void SetReplacement(int place, AnimationClip* replacement);
};

} // namespace Zorvan
