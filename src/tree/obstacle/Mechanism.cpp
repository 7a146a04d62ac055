#include "tree/obstacle/Mechanism.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(MechanismLeaf);
ZORVAN_DESCRIBE(MechanismBranch) {
    type.Property("mechanismPtr", &MechanismBranch::GetLeaf, &MechanismBranch::EnrolLeaf);
}

MechanismBranch* MechanismLeaf::GetInteractorBranch() const { return Cast<MechanismBranch>(GetObject()); }
GadgetObstacle* MechanismLeaf::GetGadgetChunk() const {
    MechanismBranch* branch = GetInteractorBranch();
    return branch ? branch->GetGadgetObstacle() : nullptr;
}

} // namespace Zorvan::Game
