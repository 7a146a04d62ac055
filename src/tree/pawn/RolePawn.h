#pragma once

#include "tree/model/SkillModel.h"
#include "tree/pawn/Role.h"
#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

/// The object of a role in a scene, spawned from a template and reused like every other.
class RolePawn : public SpawnableChunk, public ISkillEmitterEntity<RolePawn> {
    ZORVAN_CLASS(RolePawn, SpawnableChunk)
public:
    void OnConstruction() override;
    void Construct() override { ConstructBranches(roleRootBranch); }
    void Init(FProbe* probe = nullptr) override { InitBranches(probe); }
    RolePawn* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override { Construct(); }
    SkillRootBranch* GetSkillRootBranch() const override { return roleRootBranch; }

    RolePawn* GetClassChunk() { return this; }
    RoleBranch* GetRoleRoot() const { return roleRootBranch; }
    SkillModelBranch* GetModelBranch() const;
    void SetModelBranch(SkillModelBranch* value);

private:
    /// Content may leave it out: it is then the first role branch on or below the node.
    Ptr<RoleBranch> role;
    Ptr<RoleBranch> roleRootBranch;
    Ptr<SkillModelBranch> skillModelRootBranch;
};

/// The visible body of a role.
class RoleModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(RoleModelBranch, SkillModelBranch)
};
class RoleModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(RoleModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
