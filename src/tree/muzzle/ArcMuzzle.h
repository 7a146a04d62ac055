#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// The upper end of an arc's angle; 0 leaves the angle fixed.
struct FArcMuzzleHighDefine {
    float angle = 0; ///< In degrees.
    static void Describe(RecordBuilder<FArcMuzzleHighDefine>& record);
};
/// Holds what content says about an arc.
class FArcMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FArcMuzzleShapeData, FMuzzleShapeData)
public:
    float angle = 0;     ///< In degrees.
    Vec2 size = Vec2(0); ///< How many units from the pivot the shots begin.
    EMuzzleSliceMode _sliceMode = EMuzzleSliceMode::multiple;
    FArcMuzzleHighDefine high;

    RandFloat GetAngleRand() const { return {angle, high.angle}; }
    float RandAngle() const { return GetAngleRand().Get(); }
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Fans the shots out around the pivot's direction.
class ArcMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(ArcMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec2 sizeValue = Vec2(0); ///< How many units from the pivot the shots begin.

    using MuzzleLeaf::GetTransform;
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    void Refresh(FProbe* probe) override { extent.Pick(); }
    /// Returns the direction of a shot in degrees, seen from the middle of the fan.
    float CalculateAngle(float band, float width) const { return extent.GetOffset(band, width, 360); }

protected:
    Vec3 PointAt(const FTransform& pivot, float degrees) const;

private:
    SharedExtent extent;
};

/// An arc on an object.
class ArcMuzzleBranch : public ShapeBranch<FArcMuzzleShapeData, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleBranch, ShapeBranch<FArcMuzzleShapeData, ArcMuzzleLeaf>)
};
/// An arc on an object, with a leaf of its own.
class ArcMuzzleConcreteBranch : public Concrete<ArcMuzzleBranch, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleConcreteBranch, Concrete<ArcMuzzleBranch, ArcMuzzleLeaf>)
};
/// Makes arcs from a file.
class ArcMuzzleFactoryAsset : public ShapeFactoryAsset<FArcMuzzleShapeData, ArcMuzzleLeaf> {
    ZORVAN_CLASS(ArcMuzzleFactoryAsset, ShapeFactoryAsset<FArcMuzzleShapeData, ArcMuzzleLeaf>)
};
/// Makes arcs for leaves that ask.
class ArcMuzzleSourceBranch : public ShapeSource<FArcMuzzleShapeData> {
    ZORVAN_CLASS(ArcMuzzleSourceBranch, ShapeSource<FArcMuzzleShapeData>)
};

} // namespace Zorvan::Game
