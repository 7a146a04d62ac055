#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Base class for root branches that hold the state of a player.
class PlayerStateRootBranch : public SkillRootBranch {
    ZORVAN_CLASS(PlayerStateRootBranch, SkillRootBranch)
};
/// Base class for branches that hold the state of a player.
class PlayerStateBranch : public PlayerStateRootBranch {
    ZORVAN_CLASS(PlayerStateBranch, PlayerStateRootBranch)
};

/// Base class for state that belongs to the player and not to the role that the player controls.
class PlayerStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(PlayerStateLeaf, SkillLeaf)
};

} // namespace Zorvan::Game
