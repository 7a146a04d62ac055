#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// The upper limit for the random width of a line. If it is 0, the line always has the width from FLineMuzzleShapeData.
struct FLineMuzzleHighDefine {
    float width = 0; ///< In units.
    static void Describe(RecordBuilder<FLineMuzzleHighDefine>& record);
};
/// The settings of a line muzzle.
class FLineMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FLineMuzzleShapeData, FMuzzleShapeData)
public:
    float width = 0; ///< In units.
    EMuzzleSliceMode _sliceMode = EMuzzleSliceMode::multiple;
    FLineMuzzleHighDefine high;

    RandFloat GetWidthRand() const { return {width, high.width}; }
    float RandWidth() const { return GetWidthRand().Get(); }
    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets the shots begin side by side along the y axis.
class LineMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(LineMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    void Refresh(FProbe* probe) override { extent.Pick(); }
    /// Returns the distance of a shot from the middle of the line, in units.
    float CalculateOffset(float band, float width) const { return extent.GetOffset(band, width); }

private:
    SharedExtent extent;
};

/// A component that holds a line muzzle.
class LineMuzzleBranch : public ShapeBranch<FLineMuzzleShapeData, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleBranch, ShapeBranch<FLineMuzzleShapeData, LineMuzzleLeaf>)
};
/// A LineMuzzleBranch that creates its own leaf.
class LineMuzzleConcreteBranch : public Concrete<LineMuzzleBranch, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleConcreteBranch, Concrete<LineMuzzleBranch, LineMuzzleLeaf>)
};
/// A file that defines a line muzzle. Many barrels can share it.
class LineMuzzleFactoryAsset : public ShapeFactoryAsset<FLineMuzzleShapeData, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleFactoryAsset, ShapeFactoryAsset<FLineMuzzleShapeData, LineMuzzleLeaf>)
};
/// A component that creates line muzzles for other leaves.
class LineMuzzleSourceBranch : public ShapeSource<FLineMuzzleShapeData> {
    ZORVAN_CLASS(LineMuzzleSourceBranch, ShapeSource<FLineMuzzleShapeData>)
};

} // namespace Zorvan::Game
