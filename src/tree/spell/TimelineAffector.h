#pragma once

#include "tree/spell/TimeAffector.h"

namespace Zorvan::Game {

/// Base class for effects that change over time, such as flashes and floating numbers.
class TimelineAffectorLeaf : public TimeAffectorLeaf {
    ZORVAN_CLASS(TimelineAffectorLeaf, TimeAffectorLeaf)
};

/// A component that holds a TimelineAffectorLeaf, an effect that changes over time.
class TimelineAffectorBranch : public TimeAffectorBranch {
    ZORVAN_CLASS(TimelineAffectorBranch, TimeAffectorBranch)
public:
    TimelineAffectorLeaf* GetLeaf() const { return LeafAs<TimelineAffectorLeaf>(); }
};
/// A TimelineAffectorBranch that creates its own leaf. Content sets what the leaf's hooks play.
class TimelineAffectorConcreteBranch : public AuthoredAffector<TimelineAffectorBranch, TimelineAffectorLeaf> {
    ZORVAN_CLASS(TimelineAffectorConcreteBranch, AuthoredAffector<TimelineAffectorBranch, TimelineAffectorLeaf>)
};

} // namespace Zorvan::Game
