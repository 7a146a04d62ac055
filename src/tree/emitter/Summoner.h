#pragma once

#include "tree/emitter/EntityEmitter.h"
#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

/// The context that a summoner passes to the roles that it spawns.
class FSummonerProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FSummonerProbeContext, FRoleProbeContext)
};

/// Spawns roles, such as enemies and helpers, during a battle.
class SummonerLeaf : public EntityEmitterLeaf<RolePawn, RoleBranch, FSummonerProbeContext> {
    ZORVAN_CLASS(SummonerLeaf, EntityEmitterLeaf<RolePawn, RoleBranch, FSummonerProbeContext>)
public:
    RolePawn* EmitRole(RolePawn* pawnClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Emit(pawnClass, transform, attachSlot, probe);
    }
    RolePawn* SpawnRole(RolePawn* pawnClass, const FTransform& transform, Node* attachSlot, FProbe* probe) {
        return Spawn(pawnClass, transform, attachSlot, probe);
    }

protected:
    RoleBranch* GetRoot(RolePawn& spawned) const override { return spawned.GetRoleRoot(); }
    bool HearsOwnContext() const override { return true; }
};

/// A component for a summoner. Content sets the template of the role that the summoner spawns.
class SummonerBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(SummonerBranch, SkillEmitterBranch)
public:
    void Construct() override;
    SummonerLeaf* GetLeaf() const { return LeafAs<SummonerLeaf>(); }

private:
    Ptr<RolePawn> pawnClass;
};
/// A SummonerBranch that creates its own SummonerLeaf.
class SummonerConcreteBranch : public Concrete<SummonerBranch, SummonerLeaf> {
    ZORVAN_CLASS(SummonerConcreteBranch, Concrete<SummonerBranch, SummonerLeaf>)
};

} // namespace Zorvan::Game
