/*
 * Starts the shot with index 0 at the origin and leaves the others to CylinderMuzzleLeaf, which
 * works here with a height of 0.
 */
#include "tree/muzzle/CenterCircleMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FCenterCircleShapeData, size, hole);
ZORVAN_DESCRIBE(CenterCircleMuzzleSourceBranch) {
    type.Field("circle", &CenterCircleMuzzleSourceBranch::data);
    type.Main("circle");
}

MuzzleLeaf* FCenterCircleShapeData::New(FProbe*) const { return Zorvan::New<CenterCircleMuzzleLeaf>(); }

Vec3 CenterCircleMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width,
                                               FProbe* probe) {
    // The index is a float, so it is compared with a small tolerance.
    if (std::abs(band) < 0.00001f) return Vec3(0);
    return CylinderMuzzleLeaf::CalculatePosition(pivot, attachSlot, band, width, probe);
}

// This override is needed because FCenterCircleShapeData is not a FCylinderMuzzleShapeData, so the
// base version would ignore it.
void CenterCircleMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* circle = Cast<FCenterCircleShapeData>(shape);
    if (!circle) return;
    sizeValue = Vec3(circle->size, 0);
    holeValue = circle->hole;
}

} // namespace Zorvan::Game
