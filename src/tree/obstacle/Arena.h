#pragma once

#include "tree/obstacle/Stage.h"

namespace Zorvan::Game {

/// Base class for the root branches of arenas. A stage is made of arenas.
class ArenaBranch : public StageBranch {
    ZORVAN_CLASS(ArenaBranch, StageBranch)
};

/// Base class for the leaves of arenas. A stage is made of arenas.
class ArenaLeaf : public StageLeaf {
    ZORVAN_CLASS(ArenaLeaf, StageLeaf)
};

} // namespace Zorvan::Game
