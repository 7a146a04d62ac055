#pragma once

#include "tree/spell/TimelineAffector.h"

namespace Zorvan::Game {

/// The base of affectors that move a node over time.
class MoveAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(MoveAffectorLeaf, TimelineAffectorLeaf)
};

/// The base of the branches of affectors that move a node over time.
class MoveAffectorBranch : public TimelineAffectorBranch {
    ZORVAN_CLASS(MoveAffectorBranch, TimelineAffectorBranch)
};

/// The base of the sources of affectors that move a node over time.
class MoveAffectorSourceBranch : public AffectorSourceBranch {
    ZORVAN_CLASS(MoveAffectorSourceBranch, AffectorSourceBranch)
};

} // namespace Zorvan::Game
