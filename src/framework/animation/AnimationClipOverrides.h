#pragma once

#include <string_view>
#include <vector>

#include "engine/animation/OverrideController.h"

namespace Zorvan::Runtime {

/// The clips of an animation controller, each with the clip that replaces it. Get the list from an OverrideController,
/// change it, and set it there again.
class AnimationClipOverrides : public std::vector<OverrideController::Pair> {
public:
    explicit AnimationClipOverrides(int capacity = 0) { reserve(static_cast<std::size_t>(capacity)); }

    /// Returns the replacement of a clip, or null if the clip is not in the list.
    AnimationClip* GetItem(const AnimationClip* clip) const;
    /// Returns the replacement of the clip with a name, or null if there is none with this name.
    AnimationClip* GetItem(std::string_view name) const;
    /// Sets the replacement of a clip. Does nothing if the clip is not in the list.
    void SetItem(const AnimationClip* clip, AnimationClip* value);
    /// Sets the replacement of the clip with a name. Does nothing if there is none with this name.
    void SetItem(std::string_view name, AnimationClip* value);

    /// Returns the replacement of the first clip.
    AnimationClip* GetMain() const { return front().second; }
    void SetMain(AnimationClip* value) { front().second = value; }
};

} // namespace Zorvan::Runtime
