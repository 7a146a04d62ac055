#pragma once

#include "tree/emitter/EntityEmitter.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

/// The context that a crane passes down when it spawns a gadget.
class FCraneProbeContext : public FRoleProbeContext {
    ZORVAN_CLASS(FCraneProbeContext, FRoleProbeContext)
};

/// Spawns gadgets, such as the chests of a room.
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

/// A component that holds a CraneLeaf, which spawns gadgets. Content sets the template of the gadget.
class CraneBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(CraneBranch, SkillEmitterBranch)
public:
    void Construct() override;
    CraneLeaf* GetLeaf() const { return LeafAs<CraneLeaf>(); }

private:
    Ptr<GadgetObstacle> gadgetClass;
};
/// A CraneBranch that creates its own CraneLeaf.
class CraneConcreteBranch : public Concrete<CraneBranch, CraneLeaf> {
    ZORVAN_CLASS(CraneConcreteBranch, Concrete<CraneBranch, CraneLeaf>)
};

} // namespace Zorvan::Game
