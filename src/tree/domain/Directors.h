#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

// The bases from which the game's directors, states and options derive. They add nothing but their kind.

class GameStateBranch : public SkillBranch {
    ZORVAN_CLASS(GameStateBranch, SkillBranch)
};
class GameStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameStateLeaf, SkillLeaf)
};
class PlayerStateRootBranch : public SkillRootBranch {
    ZORVAN_CLASS(PlayerStateRootBranch, SkillRootBranch)
};
class PlayerStateBranch : public PlayerStateRootBranch {
    ZORVAN_CLASS(PlayerStateBranch, PlayerStateRootBranch)
};
class PlayerStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(PlayerStateLeaf, SkillLeaf)
};
class OptionLeaf : public Leaf {
    ZORVAN_CLASS(OptionLeaf, Leaf)
};

/// Directs the roles of a run: heroes, enemies.
class RoleDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleDirectorLeaf, SkillLeaf)
};
/// Directs its items: cards, cultivated equipment.
class ItemDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(ItemDirectorLeaf, SkillLeaf)
};
/// Directs what stands around: arenas, chests, gates, turrets.
class GadgetDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(GadgetDirectorLeaf, SkillLeaf)
};

/// A branch that stands for a director leaf.
template<class L> class DirectorBranch : public SkillBranch {
public:
    Leaf* GetRootLeaf() const override { return director; }
    L* GetLeaf() const { return director; }
    void EnrolLeaf(L* leaf) { director = leaf; }

private:
    L* director = nullptr;
};

class RoleDirectorBranch : public DirectorBranch<RoleDirectorLeaf> {
    ZORVAN_CLASS(RoleDirectorBranch, DirectorBranch<RoleDirectorLeaf>)
};
class ItemDirectorBranch : public DirectorBranch<ItemDirectorLeaf> {
    ZORVAN_CLASS(ItemDirectorBranch, DirectorBranch<ItemDirectorLeaf>)
};
class GadgetDirectorBranch : public DirectorBranch<GadgetDirectorLeaf> {
    ZORVAN_CLASS(GadgetDirectorBranch, DirectorBranch<GadgetDirectorLeaf>)
};

// Their twins bring a leaf of their own.

class RoleDirectorConcreteBranch : public Concrete<RoleDirectorBranch, RoleDirectorLeaf> {
    ZORVAN_CLASS(RoleDirectorConcreteBranch, Concrete<RoleDirectorBranch, RoleDirectorLeaf>)
};
class ItemDirectorConcreteBranch : public Concrete<ItemDirectorBranch, ItemDirectorLeaf> {
    ZORVAN_CLASS(ItemDirectorConcreteBranch, Concrete<ItemDirectorBranch, ItemDirectorLeaf>)
};
class GadgetDirectorConcreteBranch : public Concrete<GadgetDirectorBranch, GadgetDirectorLeaf> {
    ZORVAN_CLASS(GadgetDirectorConcreteBranch, Concrete<GadgetDirectorBranch, GadgetDirectorLeaf>)
};

} // namespace Zorvan::Game
