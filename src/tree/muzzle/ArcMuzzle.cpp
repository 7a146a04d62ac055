/*
 * Places shots on an arc around a pivot and, for radiative emission, also turns them outwards.
 * BuildShape copies the settings into the leaf, Refresh calls Pick on the extent, and
 * CalculateAngle then turns a shot's band and width into an angle for both position and direction.
 */
#include "tree/muzzle/ArcMuzzle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FArcMuzzleHighDefine, angle);
ZORVAN_FIELDS(FArcMuzzleShapeData, angle, size, _sliceMode, high);
ZORVAN_DESCRIBE(ArcMuzzleBranch) { type.Field("arc", &ArcMuzzleBranch::data); }
ZORVAN_REGISTER(ArcMuzzleConcreteBranch);
ZORVAN_DESCRIBE(ArcMuzzleFactoryAsset) { type.Field("arc", &ArcMuzzleFactoryAsset::data); }
ZORVAN_DESCRIBE(ArcMuzzleSourceBranch) {
    type.Field("arc", &ArcMuzzleSourceBranch::data);
    type.Main("arc");
}

MuzzleLeaf* FArcMuzzleShapeData::New(FProbe*) const { return Zorvan::New<ArcMuzzleLeaf>(); }

Vec3 ArcMuzzleLeaf::PointAt(const FTransform& pivot, float degrees) const {
    const float radians = degrees * RadiansPerDegree;
    // With different x and y sizes the arc is part of an ellipse. For size (2, 1), 0 degrees gives
    // the offset (2, 0) and 90 degrees gives (0, 1).
    return pivot.position + Vec3(std::cos(radians) * sizeValue.x, std::sin(radians) * sizeValue.y, 0);
}

Vec3 ArcMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float band, float width, FProbe*) {
    return PointAt(pivot, CalculateAngle(band, width));
}

FTransform ArcMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width,
                                       FProbe* probe) {
    // If the shots fly away from the pivot, the direction of each shot is its angle on the arc.
    if (emitTypeValue == EMuzzleEmitType::radiative && SamePlace(emitVectorValue, Vec3(0))) {
        // One angle serves both rotation and position, so they always agree. A nonzero emit vector
        // or another emit type leaves the transform to the base class.
        const float angle = CalculateAngle(band, width);
        return FTransform(pivot.rotation * RotationZ(angle), PointAt(pivot, angle));
    }
    return EmissiveMuzzleLeaf::GetTransform(pivot, attachSlot, band, width, probe);
}

void ArcMuzzleLeaf::BuildShape(const FMuzzleShapeData* shape) {
    const auto* arc = Cast<FArcMuzzleShapeData>(shape);
    // A shape of another type leaves the current settings unchanged.
    if (!arc) return;
    extent.range = arc->GetAngleRand();
    extent.sliceMode = arc->_sliceMode;
    sizeValue = arc->size;
}

} // namespace Zorvan::Game
