#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Base class for components that hold the state of a game.
class GameStateBranch : public SkillBranch {
    ZORVAN_CLASS(GameStateBranch, SkillBranch)
};

/// Base class for data that the game keeps while a scene is played, such as how far a run has come.
class GameStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameStateLeaf, SkillLeaf)
};

} // namespace Zorvan::Game
