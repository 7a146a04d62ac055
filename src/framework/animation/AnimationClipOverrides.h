#pragma once

#include <string_view>
#include <vector>

#include "engine/animation/OverrideController.h"

namespace Zorvan::Runtime {

/// The clips of a controller with what is played in their place. Take them from an OverrideController, change some, and
/// give them back.
class AnimationClipOverrides : public std::vector<OverrideController::Pair> {
public:
    explicit AnimationClipOverrides(int capacity = 0) { reserve(static_cast<std::size_t>(capacity)); }

    /// What is played in place of a clip, found by the clip itself or by its name; none for an unknown one.
    AnimationClip* GetItem(const AnimationClip* clip) const;
    AnimationClip* GetItem(std::string_view name) const;
    /// Unknown clips are ignored.
    void SetItem(const AnimationClip* clip, AnimationClip* value);
    void SetItem(std::string_view name, AnimationClip* value);

    /// What is played in place of the first clip.
    AnimationClip* GetMain() const { return front().second; }
    void SetMain(AnimationClip* value) { front().second = value; }
};

} // namespace Zorvan::Runtime
