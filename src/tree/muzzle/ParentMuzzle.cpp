/*
 * Places shots at the node of the probe's object, or at the pivot if there is no probe or no
 * object.
 */
#include "tree/muzzle/ParentMuzzle.h"

#include "engine/core/Describe.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ParentMuzzleBranch, ParentMuzzleSourceBranch);

FTransform ParentMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float, float, FProbe* probe) {
    ObjectBase* object = probe ? probe->GetObject() : nullptr;
    return object ? PlaceOf(object->GetNode()) : pivot;
}

} // namespace Zorvan::Game
