#pragma once

#include <vector>

#include "engine/content/Assets.h"

namespace Zorvan {

class AnimationClip;
class StateController;

/// Defines what an Animator plays. A StateController has states and transitions between them. An OverrideController
/// uses the states of another controller, but replaces some of its clips.
class AnimatorController : public Asset {
    ZORVAN_CLASS(AnimatorController, Asset)
public:
    /// Returns the StateController whose states are played. Returns null if there is none because a file is missing.
    virtual const StateController* GetStates() const = 0;
    /// Returns the clip with the given index. If an OverrideController has replaced this clip, returns the replacement.
    virtual AnimationClip* GetClip(int place) const = 0;
    /// Returns all clips in the order of their indexes.
    std::vector<AnimationClip*> GetClips() const;
};

} // namespace Zorvan
