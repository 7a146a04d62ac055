#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

class PlayerInputLeaf;
class RoleStateLeaf;

/// Is the heart of a role, be it a hero, an enemy or a boss: it says what the role is and does. The game drives its
/// hooks. The first of each pair (Start, Finish, Die) does the work, and calls the second when it is done, perhaps only
/// after an animation.
class RoleLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleLeaf, SkillLeaf)
public:
    RoleStateLeaf* roleStatePointer = nullptr;
    PlayerInputLeaf* playerInputPointer = nullptr; ///< Null for all but the player's pawn.
    ModelBehavior* modelBehaviorPointer = nullptr;

    virtual void Spawned(FProbe* probe) {}
    virtual void Start(FProbe* probe) { Started(probe); }
    virtual void Started(FProbe* probe) {}
    virtual void Finish(FProbe* probe) { Finished(probe); }
    virtual void Finished(FProbe* probe) {}
    virtual void Die(FProbe* probe) { Dead(probe); }
    virtual void Dead(FProbe* probe) {}
    /// Returns the leaf that fills the texts which describe the role, or null.
    virtual DescriptorLeaf* GetDescriptor(FProbe* probe) { return nullptr; }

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
    void EnrolLeaf(RoleLeaf* leaf) { rolePointer = leaf; }

private:
    RoleLeaf* rolePointer = nullptr;
    Ptr<RolePawn> pawnChunk;
};
/// The root of a role with a plain leaf of its own.
class RoleConcreteBranch : public Concrete<RoleBranch, RoleLeaf> {
    ZORVAN_CLASS(RoleConcreteBranch, Concrete<RoleBranch, RoleLeaf>)
};

/// Holds what changes about a role while it lives: health, mana, strength.
class RoleStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleStateLeaf, SkillLeaf)
public:
    RoleBranch* GetRole() const { return Cast<RoleBranch>(GetObject()); }
};
/// The base of the branches that hold the state of a role.
class RoleStateBranch : public SkillBranch {
    ZORVAN_CLASS(RoleStateBranch, SkillBranch)
};

/// The base of the branches that hold a role's data.
class RoleSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(RoleSourceBranch, SkillSourceBranch)
};
/// The base of the branches that move a role.
class RoleMovement : public Branch {
    ZORVAN_CLASS(RoleMovement, Branch)
};

/// The branch of a role's visible body.
class RoleModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(RoleModelBranch, SkillModelBranch)
};
/// The visible body of a role at run time.
class RoleModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(RoleModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
