#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// The base of the branches that hold the state of a game.
class GameStateBranch : public SkillBranch {
    ZORVAN_CLASS(GameStateBranch, SkillBranch)
};

/// The base of what a scene's game remembers while it is played, such as how far a run has come.
class GameStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameStateLeaf, SkillLeaf)
};

} // namespace Zorvan::Game
