#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// The base of what directs the roles of a run: heroes, enemies.
class RoleDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleDirectorLeaf, SkillLeaf)
};
/// The base of what directs the items of a run: cards, cultivated equipment.
class ItemDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(ItemDirectorLeaf, SkillLeaf)
};
/// The base of what directs the things that stand around in a run: arenas, chests, gates, turrets.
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

/// The branch of a director of roles.
class RoleDirectorBranch : public DirectorBranch<RoleDirectorLeaf> {
    ZORVAN_CLASS(RoleDirectorBranch, DirectorBranch<RoleDirectorLeaf>)
};
/// The branch of a director of items.
class ItemDirectorBranch : public DirectorBranch<ItemDirectorLeaf> {
    ZORVAN_CLASS(ItemDirectorBranch, DirectorBranch<ItemDirectorLeaf>)
};
/// The branch of a director of gadgets.
class GadgetDirectorBranch : public DirectorBranch<GadgetDirectorLeaf> {
    ZORVAN_CLASS(GadgetDirectorBranch, DirectorBranch<GadgetDirectorLeaf>)
};

/// A director of roles with a plain leaf of its own.
class RoleDirectorConcreteBranch : public Concrete<RoleDirectorBranch, RoleDirectorLeaf> {
    ZORVAN_CLASS(RoleDirectorConcreteBranch, Concrete<RoleDirectorBranch, RoleDirectorLeaf>)
};
/// A director of items with a plain leaf of its own.
class ItemDirectorConcreteBranch : public Concrete<ItemDirectorBranch, ItemDirectorLeaf> {
    ZORVAN_CLASS(ItemDirectorConcreteBranch, Concrete<ItemDirectorBranch, ItemDirectorLeaf>)
};
/// A director of gadgets with a plain leaf of its own.
class GadgetDirectorConcreteBranch : public Concrete<GadgetDirectorBranch, GadgetDirectorLeaf> {
    ZORVAN_CLASS(GadgetDirectorConcreteBranch, Concrete<GadgetDirectorBranch, GadgetDirectorLeaf>)
};

} // namespace Zorvan::Game
