#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// The upper limit for the random angle of an arc. The lower limit is in FArcMuzzleShapeData. If the upper limit is 0,
/// the lower limit is always used.
struct FArcMuzzleHighDefine {
    float angle = 0; ///< In degrees.
    static void Describe(RecordBuilder<FArcMuzzleHighDefine>& record);
};
/// The settings of an arc muzzle.
class FArcMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FArcMuzzleShapeData, FMuzzleShapeData)
public:
    float angle = 0;     ///< In degrees.
    Vec2 size = Vec2(0); ///< The distance from the pivot at which the shots begin, in units along x and y.
    EMuzzleSliceMode _sliceMode = EMuzzleSliceMode::multiple;
    FArcMuzzleHighDefine high;

    RandFloat GetAngleRand() const { return {angle, high.angle}; }
    float RandAngle() const { return GetAngleRand().Get(); }
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Spreads the shots over an arc around the pivot.
class ArcMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(ArcMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec2 sizeValue = Vec2(0); ///< The distance from the pivot at which the shots begin, in units along x and y.

    using MuzzleLeaf::GetTransform;
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    void Refresh(FProbe* probe) override { extent.Pick(); }
    /// Returns the direction of a shot in degrees. 0 is the middle of the arc.
    float CalculateAngle(float band, float width) const { return extent.GetOffset(band, width, 360); }

protected:
    Vec3 PointAt(const FTransform& pivot, float degrees) const;

private:
    SharedExtent extent;
};

/// A component that holds an arc muzzle.
class ArcMuzzleBranch : public ShapeBranch<FArcMuzzleShapeData, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleBranch, ShapeBranch<FArcMuzzleShapeData, ArcMuzzleLeaf>)
};
/// An ArcMuzzleBranch that creates its own leaf.
class ArcMuzzleConcreteBranch : public Concrete<ArcMuzzleBranch, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleConcreteBranch, Concrete<ArcMuzzleBranch, ArcMuzzleLeaf>)
};
/// A file that defines an arc muzzle. Many barrels can share it.
class ArcMuzzleFactoryAsset : public ShapeFactoryAsset<FArcMuzzleShapeData, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleFactoryAsset, ShapeFactoryAsset<FArcMuzzleShapeData, ArcMuzzleLeaf>)
};
/// A component that creates arc muzzles for other leaves.
class ArcMuzzleSourceBranch : public ShapeSource<FArcMuzzleShapeData> {
    ZORVAN_CLASS(ArcMuzzleSourceBranch, ShapeSource<FArcMuzzleShapeData>)
};

} // namespace Zorvan::Game
