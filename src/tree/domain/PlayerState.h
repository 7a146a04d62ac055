#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// The base of the roots that hold the state of a player.
class PlayerStateRootBranch : public SkillRootBranch {
    ZORVAN_CLASS(PlayerStateRootBranch, SkillRootBranch)
};
/// The base of the branches that hold the state of a player.
class PlayerStateBranch : public PlayerStateRootBranch {
    ZORVAN_CLASS(PlayerStateBranch, PlayerStateRootBranch)
};

/// The base of what belongs to a player and not to the role that is played.
class PlayerStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(PlayerStateLeaf, SkillLeaf)
};

} // namespace Zorvan::Game
