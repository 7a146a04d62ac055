#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class ModelBehavior;
class PlayerInputLeaf;
class RoleStateLeaf;

/// What a role is and does: hero, enemy, boss. The game drives its hooks. The first of each pair (Start, Finish, Die)
/// does the work, and calls the second when it is done, perhaps only after an animation.
class RoleLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleLeaf, SkillLeaf)
public:
    virtual void Spawned(FProbe* probe) {}
    virtual void Start(FProbe* probe) { Started(probe); }
    virtual void Started(FProbe* probe) {}
    virtual void Finish(FProbe* probe) { Finished(probe); }
    virtual void Finished(FProbe* probe) {}
    virtual void Die(FProbe* probe) { Dead(probe); }
    virtual void Dead(FProbe* probe) {}
    virtual DescriptorLeaf* GetDescriptor(FProbe* probe) { return nullptr; }

    RoleStateLeaf* roleStatePointer = nullptr;
    /// Only the player's pawn has one.
    PlayerInputLeaf* playerInputPointer = nullptr;
    ModelBehavior* modelBehaviorPointer = nullptr;
    RoleBranch* GetRoleBranch() const;
    RolePawn* GetPawn() const;
};

/// The root of a role pawn. It ticks the role leaf every frame, on the role's own time.
class RoleBranch : public SkillRootBranch {
    ZORVAN_CLASS(RoleBranch, SkillRootBranch)
public:
    void Init(FProbe* probe = nullptr) override;
    void OnFrame() override;
    Leaf* GetRootLeaf() const override { return rolePointer; }
    Chunk* GetOwner() const override;
    RoleBranch* GetRoleObject() const override { return const_cast<RoleBranch*>(this); }
    RolePawn* GetRolePawn() const override;
    void SetRolePawn(RolePawn* value) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;

    virtual void Spawned(FProbe* probe = nullptr);
    virtual void StartPlay(FProbe* probe = nullptr);
    virtual void Started(FProbe* probe = nullptr);
    virtual void Finish(FProbe* probe = nullptr);
    virtual void Finished(FProbe* probe = nullptr);

    RoleLeaf* GetRole() const { return rolePointer; }
    PlayerInputLeaf* GetPlayerInput() const { return rolePointer ? rolePointer->playerInputPointer : nullptr; }
    ModelBehavior* GetModelBehavior() const { return rolePointer ? rolePointer->modelBehaviorPointer : nullptr; }
    void EnrolLeaf(RoleLeaf* leaf) { rolePointer = leaf; }

private:
    RoleLeaf* rolePointer = nullptr;
    Ptr<RolePawn> pawnChunk;
};

/// A role that brings a plain leaf of its own.
class RoleConcreteBranch : public Concrete<RoleBranch, RoleLeaf> {
    ZORVAN_CLASS(RoleConcreteBranch, Concrete<RoleBranch, RoleLeaf>)
};

/// What changes about a role while it lives: health, mana, strength.
class RoleStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleStateLeaf, SkillLeaf)
public:
    RoleBranch* GetRole() const { return Cast<RoleBranch>(GetObject()); }
};

// Bases that add nothing but their kind.

class RoleStateBranch : public SkillBranch {
    ZORVAN_CLASS(RoleStateBranch, SkillBranch)
};
class RoleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(RoleSourceBranch, SkillSourceBranch)
};
class RoleMovement : public Branch {
    ZORVAN_CLASS(RoleMovement, Branch)
};

} // namespace Zorvan::Game
