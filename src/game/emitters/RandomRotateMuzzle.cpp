/*
 * Gives shots a random direction, drawn either for each shot or once for a volley. In the volley
 * form, Refresh stores the rotation that CalculateRotation then returns, so Refresh must run
 * before the shots of a volley are placed.
 */
#include "game/emitters/RandomRotateMuzzle.h"

#include "engine/core/Describe.h"
#include "game/spells/RandomRotate.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RandomRotateMuzzleSourceBranch, EmissionRandomRotateMuzzleSourceBranch);

Quat RandomRotateMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe*) {
    return RandomRotateSpellLeaf::RandRotation();
}

void EmissionRandomRotateMuzzleLeaf::Refresh(FProbe*) { emissionRotation = RandomRotateSpellLeaf::RandRotation(); }

Vec3 EmissionRandomRotateMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe* probe) {
    const auto* place = Cast<FTransformProbeContextBase>(probe);
    // Only the position comes from the probe; its rotation has no effect.
    return place ? place->GetWorldTransform().position : pivot.position;
}

Quat EmissionRandomRotateMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe*) {
    return emissionRotation;
}

} // namespace Zorvan::Game
