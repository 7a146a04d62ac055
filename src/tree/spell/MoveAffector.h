#pragma once

#include "tree/spell/TimelineAffector.h"

namespace Zorvan::Game {

/// Base class for affectors that move a node over time.
class MoveAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(MoveAffectorLeaf, TimelineAffectorLeaf)
};

/// Base class for components that hold a MoveAffectorLeaf, which moves a node over time.
class MoveAffectorBranch : public TimelineAffectorBranch {
    ZORVAN_CLASS(MoveAffectorBranch, TimelineAffectorBranch)
};

/// Base class for components that create affectors which move a node over time.
class MoveAffectorSourceBranch : public AffectorSourceBranch {
    ZORVAN_CLASS(MoveAffectorSourceBranch, AffectorSourceBranch)
};

} // namespace Zorvan::Game
