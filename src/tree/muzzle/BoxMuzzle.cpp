/*
 * Draws a random starting point around the pivot for each shot. The emit type in
 * EmissiveMuzzleLeaf then decides the direction from that same point.
 */
#include "tree/muzzle/BoxMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/GeometryFunction.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FBoxMuzzleShapeData, size);
ZORVAN_DESCRIBE(BoxMuzzleBranch) { type.Field("box", &BoxMuzzleBranch::data); }
ZORVAN_REGISTER(BoxMuzzleConcreteBranch);
ZORVAN_DESCRIBE(BoxMuzzleFactoryAsset) { type.Field("box", &BoxMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(BoxMuzzleSourceBranch) {
    type.Field("box", &BoxMuzzleSourceBranch::data);
    type.Main("box");
}

MuzzleLeaf* FBoxMuzzleShapeData::New(FProbe*) const { return Zorvan::New<BoxMuzzleLeaf>(); }

Vec3 BoxMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe*) {
    // The rotation of the pivot is not applied to the offset, so the box does not turn with it.
    return pivot.position + GeometryFunction::RandomPointInBox(Vec3(0), sizeValue);
}

void BoxMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    // Settings of another shape leave the old size in place.
    if (const auto* box = Cast<FBoxMuzzleShapeData>(shape)) sizeValue = box->size;
}

} // namespace Zorvan::Game
