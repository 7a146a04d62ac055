/*
 * Works out where shots start and which way they point, from the probe, the carrying object or a
 * random rotation. The source branches create the matching muzzle leaves. Where a muzzle lacks the
 * object or probe it looks for, it falls back to its parent class or to the pivot.
 */
#include "game/emitters/CommonMuzzle.h"

#include "engine/core/Describe.h"
#include "game/spells/RandomRotate.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AmmoParentMuzzleSourceBranch, CreatorBarrelMuzzleSourceBranch, RandomRotateMuzzleSourceBranch,
                EmissionRandomRotateMuzzleSourceBranch);

FTransform AmmoParentMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width,
                                              FProbe* probe) {
    // The cause is the parent of a barrel probe. With another kind of probe, or a cause without an
    // object, the parent class chooses the place.
    const FProbe* cause = Cast<FBarrelProbeContext>(probe) ? probe->GetParent() : nullptr;
    if (cause && cause->GetObject()) return FTransform(cause->GetObject()->GetNode());
    return ParentMuzzleLeaf::GetTransform(pivot, attachSlot, band, width, probe);
}

MuzzleLeaf* AmmoParentMuzzleSourceBranch::CreateMuzzle(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<AmmoParentMuzzleLeaf>();
}

FTransform CreatorBarrelMuzzleLeaf::GetTransform(const FTransform& pivot, Node*, float, float, FProbe*) {
    return GetObject() ? FTransform(GetObject()->GetNode()) : pivot;
}

Quat RandomRotateMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe*) {
    return RandomRotateSpellLeaf::RandRotation();
}

// The rotation is drawn here and kept, so CalculateRotation returns the same one until the next
// Refresh.
void EmissionRandomRotateMuzzleLeaf::Refresh(FProbe*) { emissionRotation = RandomRotateSpellLeaf::RandRotation(); }

Vec3 EmissionRandomRotateMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe* probe) {
    const auto* place = Cast<FTransformProbeContextBase>(probe);
    return place ? place->GetWorldTransform().position : pivot.position;
}

Quat EmissionRandomRotateMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe*) {
    return emissionRotation;
}

} // namespace Zorvan::Game
