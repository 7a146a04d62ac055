/*
 * Starts every shot at one fixed point and leaves the direction to the pivot. The leaf does not
 * copy the settings but keeps a pointer to them, so they must outlive it.
 */
#include "tree/muzzle/PointMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FPointMuzzleShapeData, position, rotationQuat, rotator);
ZORVAN_FIELDS(PointMuzzleBranch, point);
ZORVAN_REGISTER(PointMuzzleConcreteBranch);
ZORVAN_DESCRIBE(PointMuzzleFactoryAsset) { type.Field("point", &PointMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(PointMuzzleSourceBranch) {
    type.Field("point", &PointMuzzleSourceBranch::data);
    type.Main("point");
}

MuzzleLeaf* FPointMuzzleShapeData::New(FProbe*) const { return Zorvan::New<PointMuzzleLeaf>(); }

Vec3 PointMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    // The point replaces the pivot's position and is not added to it.
    return pointShapeData ? pointShapeData->position : pivot.position;
}

// A shape of another kind clears the pointer, which sends the shots back to the pivot.
void PointMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) { pointShapeData = Cast<FPointMuzzleShapeData>(shape); }

void PointMuzzleBranch::Construct() {
    MuzzleBranch::Construct();
    // There is no leaf until EnrolLeaf has been called with one.
    if (MuzzleLeaf* leaf = GetLeaf()) leaf->BuildShape(point);
}

} // namespace Zorvan::Game
