#pragma once

#include "tree/spell/TimeAffector.h"

namespace Zorvan::Game {

/// The base of flashes, floating numbers and whatever else follows a course over time.
class TimelineAffectorLeaf : public TimeAffectorLeaf {
    ZORVAN_CLASS(TimelineAffectorLeaf, TimeAffectorLeaf)
};

/// An affector on an object that follows a course over time.
class TimelineAffectorBranch : public TimeAffectorBranch {
    ZORVAN_CLASS(TimelineAffectorBranch, TimeAffectorBranch)
public:
    TimelineAffectorLeaf* GetLeaf() const { return LeafAs<TimelineAffectorLeaf>(); }
};
/// An affector on an object that follows a course over time, with a plain leaf of its own whose hooks content fills.
class TimelineAffectorConcreteBranch : public AuthoredAffector<TimelineAffectorBranch, TimelineAffectorLeaf> {
    ZORVAN_CLASS(TimelineAffectorConcreteBranch, AuthoredAffector<TimelineAffectorBranch, TimelineAffectorLeaf>)
};

} // namespace Zorvan::Game
