#pragma once

#include "tree/obstacle/Stage.h"

namespace Zorvan::Game {

/// The base of the roots of the game's arenas, of which a stage is made.
class ArenaBranch : public StageBranch {
    ZORVAN_CLASS(ArenaBranch, StageBranch)
};

/// The base of the game's arenas, of which a stage is made.
class ArenaLeaf : public StageLeaf {
    ZORVAN_CLASS(ArenaLeaf, StageLeaf)
};

} // namespace Zorvan::Game
