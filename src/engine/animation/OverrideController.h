#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipSource.h"

namespace Zorvan {

/// A controller that uses the states of another one, its base, and replaces some of the clips. With it, creatures that
/// behave alike can look different. The base can be an OverrideController, too. To replace a clip, use the name that it
/// has in the StateController, even if the base has already replaced it.
class OverrideController final : public AnimatorController {
    ZORVAN_CLASS(OverrideController, AnimatorController)
public:
    /// A clip of the StateController, and the clip that replaces it. The second one is null if there is no replacement.
    using Pair = std::pair<Ptr<AnimationClip>, Ptr<AnimationClip>>;

    explicit OverrideController(AnimatorController* base = nullptr) : base(base) {}

    AnimatorController* GetBase() const { return base; }

    /// Returns each clip of the StateController together with its replacement, which is null if the clip is not
    /// replaced. Includes the replacements that come from the base controller.
    std::vector<Pair> GetOverrides() const;
    void SetOverrides(const std::vector<Pair>& overrides);
    /// Replaces the clip with the given name. Pass null to remove the replacement. Unknown names are ignored.
    void SetOverride(std::string_view name, AnimationClip* replacement);

    const StateController* GetStates() const override { return base ? base->GetStates() : nullptr; }
    AnimationClip* GetClip(int place) const override;
    void OnLoaded() override;

private:
    Ptr<AnimatorController> base;
    std::map<std::string, ClipSource> clips;
    /// Each entry replaces the clip that has the same index in the StateController. Null entries and missing entries
    /// replace nothing.
    std::vector<Ptr<AnimationClip>> replacements;

    /// Returns true if the controller is directly or indirectly its own base.
    bool StandsOnItself() const;
    AnimationClip* GetReplacement(int place) const;
    void SetReplacement(int place, AnimationClip* replacement);
};

} // namespace Zorvan
