#pragma once

#include "tree/pawn/Role.h"
#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

/// The top component of a role (a hero or an enemy) in a scene. It is spawned from a template and reused through the
/// pool.
class RolePawn : public SpawnableChunk, public ISkillEmitterEntity<RolePawn> {
    ZORVAN_CLASS(RolePawn, SpawnableChunk)
public:
    Ptr<SkillModelBranch> skillModelRootBranch; ///< The component for the role's visible body.

    void OnConstruction() override;
    void Construct() override { ConstructBranches(roleRootBranch); }
    void Init(FProbe* probe = nullptr) override { InitBranches(probe); }
    RolePawn* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr, FProbe* probe = nullptr) override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override { Construct(); }
    SkillRootBranch* GetSkillRootBranch() const override { return roleRootBranch; }

    RoleBranch* GetRoleRoot() const { return roleRootBranch; }

private:
    Ptr<RoleBranch> role; ///< Set by content. If null, the first RoleBranch on this node or its descendants is used.
    Ptr<RoleBranch> roleRootBranch;
};

} // namespace Zorvan::Game
