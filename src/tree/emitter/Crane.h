#pragma once

#include "tree/emitter/EntityEmitter.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

/// The context of a crane.
class FCraneProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FCraneProbeContext, FRoleProbeContext)
};

/// Sets up gadgets, such as the chests of a room.
class CraneLeaf : public EntityEmitterLeaf<GadgetObstacle, GadgetBranch, FCraneProbeContext> {
    ZORVAN_CLASS(CraneLeaf, EntityEmitterLeaf<GadgetObstacle, GadgetBranch, FCraneProbeContext>)
public:
    GadgetObstacle* EmitGadget(GadgetObstacle* gadgetClass, const FTransform& transform, Node* attachSlot,
                               FProbe* probe) {
        return Emit(gadgetClass, transform, attachSlot, probe);
    }
    GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, const FTransform& transform, Node* attachSlot,
                                FProbe* probe) {
        return Spawn(gadgetClass, transform, attachSlot, probe);
    }

protected:
    GadgetBranch* GetRoot(GadgetObstacle& spawned) const override { return spawned.GetGadgetRoot(); }
};

/// A crane on an object. It hands the authored template to its leaf.
class CraneBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(CraneBranch, SkillEmitterBranch)
public:
    void Construct() override;
    CraneLeaf* GetLeaf() const { return LeafAs<CraneLeaf>(); }

private:
    Ptr<GadgetObstacle> gadgetClass;
};
/// A crane on an object, with a plain leaf of its own.
class CraneConcreteBranch : public Concrete<CraneBranch, CraneLeaf> {
    ZORVAN_CLASS(CraneConcreteBranch, Concrete<CraneBranch, CraneLeaf>)
};

} // namespace Zorvan::Game
