/*
 * Ties a gadget object to its root branch and spawns gadgets from templates. OnConstruction finds
 * the root branch. SpawnEnd calls Construct, which links the branch back to the object and then
 * constructs the branches. A GadgetSourceChunk copies another template but records itself as the
 * source of the copy.
 */
#include "tree/obstacle/Gadget.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(GadgetBranch, GadgetObstacle, GadgetSourceBranch, GadgetModelBranch);
ZORVAN_FIELDS(GadgetSourceChunk, gadgetClass, gadgetSource);

void GadgetBranch::Finish(FProbe* probe) {
    if (GetLeaf()) GetLeaf()->Finish(probe);
}

Chunk* GadgetBranch::GetOwner() const { return gadgetObstacle; }

void GadgetObstacle::OnConstruction() {
    Obstacle::OnConstruction();
    gadgetRootBranch = GetGadgetRootBranch();
}

void GadgetObstacle::Construct() {
    Obstacle::Construct();
    // Set before the branches are constructed, because GetOwner of the root branch returns null
    // until then.
    if (gadgetRootBranch) gadgetRootBranch->gadgetObstacle = this;
    ConstructBranches(gadgetRootBranch);
}

void GadgetObstacle::Init(FProbe* probe) {
    Obstacle::Init(probe);
    InitBranches(probe);
}

GadgetObstacle* GadgetObstacle::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe*) {
    return SpawnCopy(*GetClassChunk(), transform, attachSlot);
}

GadgetObstacle* GadgetObstacle::GetSourceChunk() const {
    // The call must name Obstacle: GetObjectClass of this class calls GetSourceChunk again, so the
    // two would never end.
    return gadgetSourceChunk ? gadgetSourceChunk.Get() : Cast<GadgetObstacle>(Obstacle::GetObjectClass());
}

GadgetObstacle* GadgetSourceChunk::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    GadgetObstacle* gadget = GadgetObstacle::SpawnBegin(transform, attachSlot, probe);
    // The base class copies what GetClassChunk returns. With gadgetClass set, that is another
    // template, so the copy has to be told that it came from this chunk.
    if (gadgetClass) gadget->SetSourceChunk(this);
    return gadget;
}

GadgetObstacle* GadgetSourceChunk::SpawnGadget(GadgetObstacle* gadgetClass, Node* attachSlot, FProbe* probe) {
    return SpawnGadget(gadgetClass, attachSlot ? FTransform(*attachSlot) : FTransform(), attachSlot, probe);
}

GadgetObstacle* GadgetSourceChunk::SpawnGadget(GadgetObstacle* gadgetClass, const FTransform& transform,
                                               Node* attachSlot, FProbe* probe) {
    return SpawnEntity(gadgetClass, transform, attachSlot, probe);
}

} // namespace Zorvan::Game
