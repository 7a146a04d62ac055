/*
 * Places a shot at the object whose probe is the direct parent of the barrel's probe. Without such
 * an object, the ordinary parent muzzle decides. The pivot, the slot, the band and the width
 * matter only in that second case.
 */
#include "game/emitters/AmmoParentMuzzle.h"

#include "engine/core/Describe.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AmmoParentMuzzleSourceBranch);

FTransform AmmoParentMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width,
                                              FProbe* probe) {
    const FProbe* cause = Cast<FBarrelProbeContext>(probe) ? probe->GetParent() : nullptr;
    if (cause && cause->GetObject()) return FTransform(cause->GetObject()->GetNode());
    return ParentMuzzleLeaf::GetTransform(pivot, attachSlot, band, width, probe);
}

MuzzleLeaf* AmmoParentMuzzleSourceBranch::CreateMuzzle(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<AmmoParentMuzzleLeaf>();
}

} // namespace Zorvan::Game
