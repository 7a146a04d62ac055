/*
 * Enrols and constructs the leaf that content may set on a mechanism's root branch, and lets a
 * leaf reach its gadget object through that branch.
 */
#include "tree/obstacle/Mechanism.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(MechanismLeaf);
ZORVAN_DESCRIBE(MechanismBranch) { ZORVAN_OPTIONAL(mechanismPtr); }

void MechanismBranch::Edit() {
    GadgetBranch::Edit();
    if (mechanismPtr) EnrolLeaf(mechanismPtr);
}

void MechanismBranch::Construct() {
    GadgetBranch::Construct();
    ConstructLeaf(mechanismPtr);
}

MechanismBranch* MechanismLeaf::GetInteractorBranch() const { return Cast<MechanismBranch>(GetObject()); }
GadgetObstacle* MechanismLeaf::GetGadgetChunk() const {
    MechanismBranch* branch = GetInteractorBranch();
    // Also null until GadgetObstacle::Construct has linked the branch to its object.
    return branch ? branch->gadgetObstacle.Get() : nullptr;
}

} // namespace Zorvan::Game
