#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Base class for leaves that manage the roles of a run: heroes, enemies.
class RoleDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleDirectorLeaf, SkillLeaf)
};
/// Base class for leaves that manage the items of a run, such as cards and equipment.
class ItemDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(ItemDirectorLeaf, SkillLeaf)
};
/// Base class for leaves that manage the objects standing in the levels of a run: arenas, chests, gates, turrets.
class GadgetDirectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(GadgetDirectorLeaf, SkillLeaf)
};

/// Base class for components that hold a director leaf.
template<class L> class DirectorBranch : public SkillBranch {
public:
    Leaf* GetRootLeaf() const override { return director; }
    L* GetLeaf() const { return director; }
    void EnrolLeaf(L* leaf) { director = leaf; }

private:
    L* director = nullptr;
};

/// The component that holds the director of roles.
class RoleDirectorBranch : public DirectorBranch<RoleDirectorLeaf> {
    ZORVAN_CLASS(RoleDirectorBranch, DirectorBranch<RoleDirectorLeaf>)
};
/// The component that holds the director of items.
class ItemDirectorBranch : public DirectorBranch<ItemDirectorLeaf> {
    ZORVAN_CLASS(ItemDirectorBranch, DirectorBranch<ItemDirectorLeaf>)
};
/// The component that holds the director of gadgets, such as chests and gates.
class GadgetDirectorBranch : public DirectorBranch<GadgetDirectorLeaf> {
    ZORVAN_CLASS(GadgetDirectorBranch, DirectorBranch<GadgetDirectorLeaf>)
};

/// A RoleDirectorBranch that creates its own RoleDirectorLeaf.
class RoleDirectorConcreteBranch : public Concrete<RoleDirectorBranch, RoleDirectorLeaf> {
    ZORVAN_CLASS(RoleDirectorConcreteBranch, Concrete<RoleDirectorBranch, RoleDirectorLeaf>)
};
/// An ItemDirectorBranch that creates its own ItemDirectorLeaf.
class ItemDirectorConcreteBranch : public Concrete<ItemDirectorBranch, ItemDirectorLeaf> {
    ZORVAN_CLASS(ItemDirectorConcreteBranch, Concrete<ItemDirectorBranch, ItemDirectorLeaf>)
};
/// A GadgetDirectorBranch that creates its own GadgetDirectorLeaf.
class GadgetDirectorConcreteBranch : public Concrete<GadgetDirectorBranch, GadgetDirectorLeaf> {
    ZORVAN_CLASS(GadgetDirectorConcreteBranch, Concrete<GadgetDirectorBranch, GadgetDirectorLeaf>)
};

} // namespace Zorvan::Game
