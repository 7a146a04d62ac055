#pragma once

#include <string_view>
#include <vector>

#include "engine/animation/OverrideController.h"

namespace Zorvan::Runtime {

/// The clips of a controller, each with what is played in its place. Take them from an OverrideController, change some,
/// and give them back.
class AnimationClipOverrides : public std::vector<OverrideController::Pair> {
public:
    explicit AnimationClipOverrides(int capacity = 0) { reserve(static_cast<std::size_t>(capacity)); }

    /// Returns what is played in place of a clip, or null for an unknown one.
    AnimationClip* GetItem(const AnimationClip* clip) const;
    /// Returns what is played in place of the clip with a name, or null for an unknown one.
    AnimationClip* GetItem(std::string_view name) const;
    /// Sets what is played in place of a clip. An unknown clip is ignored.
    void SetItem(const AnimationClip* clip, AnimationClip* value);
    /// Sets what is played in place of the clip with a name. An unknown name is ignored.
    void SetItem(std::string_view name, AnimationClip* value);

    /// Returns what is played in place of the first clip.
    AnimationClip* GetMain() const { return front().second; }
    void SetMain(AnimationClip* value) { front().second = value; }
};

} // namespace Zorvan::Runtime
