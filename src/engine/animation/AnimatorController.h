#pragma once

#include <vector>

#include "engine/content/Assets.h"

namespace Zorvan {

class AnimationClip;
class StateController;

/// What an animator plays. A StateController has states and the ways between them; an OverrideController plays the
/// states of another controller with clips of its own.
class AnimatorController : public Asset {
    ZORVAN_CLASS(AnimatorController, Asset)
public:
    /// Returns the states that are played in the end, or null if the file of a base is missing.
    virtual const StateController* GetStates() const = 0;
    /// Returns what is played for the clip with this number. A clip keeps its number when another one stands in for it.
    virtual AnimationClip* GetClip(int place) const = 0;
    /// Returns all clips, each once, in the order of the states.
    std::vector<AnimationClip*> GetClips() const;
};

} // namespace Zorvan
