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
    /// The states that are played in the end; none when the file of a base is missing.
    virtual const StateController* GetStates() const = 0;
    /// The clips of the states are numbered, so that a clip keeps its place when another one stands in for it.
    virtual AnimationClip* GetClip(int place) const = 0;
    /// All of them, each once, in the order of the states.
    std::vector<AnimationClip*> GetClips() const;
};

} // namespace Zorvan
