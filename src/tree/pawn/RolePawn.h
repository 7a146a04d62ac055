#pragma once

#include "tree/pawn/Role.h"
#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

/// The object of a role in a scene, spawned from a template and reused like every other.
class RolePawn : public SpawnableChunk, public ISkillEmitterEntity<RolePawn> {
    ZORVAN_CLASS(RolePawn, SpawnableChunk)
public:
    Ptr<SkillModelBranch> skillModelRootBranch; ///< The branch that shows the role.

    void OnConstruction() override;
    void Construct() override { ConstructBranches(roleRootBranch); }
    void Init(FProbe* probe = nullptr) override { InitBranches(probe); }
    RolePawn* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override { Construct(); }
    SkillRootBranch* GetSkillRootBranch() const override { return roleRootBranch; }

    RoleBranch* GetRoleRoot() const { return roleRootBranch; }

private:
    Ptr<RoleBranch> role; ///< Null if content leaves it out; then the first role branch on or below the node counts.
    Ptr<RoleBranch> roleRootBranch;
};

} // namespace Zorvan::Game
