#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

class PlayerInputLeaf;
class RoleStateLeaf;

/// The behaviour of a role: a hero, an enemy or a boss. Some functions come in pairs. The first one (Start, Finish,
/// Die) does the work. Then it calls the second one (Started, Finished, Dead), in some subclasses only after an
/// animation.
class RoleLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleLeaf, SkillLeaf)
public:
    RoleStateLeaf* roleStatePointer = nullptr;
    /// Receives the player's input. Null if the player does not control this role.
    PlayerInputLeaf* playerInputPointer = nullptr;
    ModelBehavior* modelBehaviorPointer = nullptr;

    virtual void Spawned(FProbe* probe) {}
    virtual void Start(FProbe* probe) { Started(probe); }
    virtual void Started(FProbe* probe) {}
    virtual void Finish(FProbe* probe) { Finished(probe); }
    virtual void Finished(FProbe* probe) {}
    virtual void Die(FProbe* probe) { Dead(probe); }
    virtual void Dead(FProbe* probe) {}
    /// Returns the leaf that fills in the role's description texts, or null.
    virtual DescriptorLeaf* GetDescriptor(FProbe* probe) { return nullptr; }

    RoleBranch* GetRoleBranch() const;
    RolePawn* GetPawn() const;
};

/// The root branch of a role. It updates the role leaf every frame, with the time of the role's own clock.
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
    void EnrolLeaf(RoleLeaf* leaf) { rolePointer = leaf; }

private:
    RoleLeaf* rolePointer = nullptr;
    Ptr<RolePawn> pawnChunk;
};
/// A RoleBranch that creates its own RoleLeaf.
class RoleConcreteBranch : public Concrete<RoleBranch, RoleLeaf> {
    ZORVAN_CLASS(RoleConcreteBranch, Concrete<RoleBranch, RoleLeaf>)
};

/// The values of a role that change while it lives: health, mana, strength.
class RoleStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleStateLeaf, SkillLeaf)
public:
    RoleBranch* GetRole() const { return Cast<RoleBranch>(GetObject()); }
};
/// Base class for components that hold the state of a role, such as its health.
class RoleStateBranch : public SkillBranch {
    ZORVAN_CLASS(RoleStateBranch, SkillBranch)
};

/// Base class for components that hold the settings of a role.
class RoleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(RoleSourceBranch, SkillSourceBranch)
};
/// Base class for components that move a role.
class RoleMovement : public Branch {
    ZORVAN_CLASS(RoleMovement, Branch)
};

/// The component for the visible body of a role.
class RoleModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(RoleModelBranch, SkillModelBranch)
};
/// The leaf that controls the visible body of a role.
class RoleModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(RoleModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
