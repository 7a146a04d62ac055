/*
 * Picks a random starting point in a cylinder around the pivot. BuildShape copies the size and the
 * hole into the leaf, and CalculatePosition reads only these copies, so later changes to the
 * settings need another BuildShape.
 */
#include "tree/muzzle/CylinderMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/GeometryFunction.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FCylinderMuzzleShapeData, size, hole);
ZORVAN_DESCRIBE(CylinderMuzzleBranch) { type.Field("cylinder", &CylinderMuzzleBranch::data); }
ZORVAN_REGISTER(CylinderMuzzleConcreteBranch);
ZORVAN_DESCRIBE(CylinderMuzzleFactoryAsset) { type.Field("cylinder", &CylinderMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(CylinderMuzzleSourceBranch) {
    type.Field("cylinder", &CylinderMuzzleSourceBranch::data);
    type.Main("cylinder");
}

MuzzleLeaf* FCylinderMuzzleShapeData::New(FProbe*) const { return Zorvan::New<CylinderMuzzleLeaf>(); }

Vec3 CylinderMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    // The point is drawn around zero and then moved by the pivot's position alone. The pivot's
    // rotation does not tilt the cylinder.
    return pivot.position + GeometryFunction::RandomPointInCylinder(Vec3(0), sizeValue, holeValue);
}

void CylinderMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* cylinder = Cast<FCylinderMuzzleShapeData>(shape);
    if (!cylinder) return;
    sizeValue = cylinder->size;
    holeValue = cylinder->hole;
}

} // namespace Zorvan::Game
