#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// The upper end of a line's width; 0 leaves the width fixed.
struct FLineMuzzleHighDefine {
    float width = 0; ///< In units.
    static void Describe(RecordBuilder<FLineMuzzleHighDefine>& record);
};
/// Holds what content says about a line.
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

/// Puts the shots side by side along the y axis.
class LineMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(LineMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
    void Refresh(FProbe* probe) override { extent.Pick(); }
    /// Returns how many units a shot lies from the middle of the line.
    float CalculateOffset(float band, float width) const { return extent.GetOffset(band, width); }

private:
    SharedExtent extent;
};

/// A line on an object.
class LineMuzzleBranch : public ShapeBranch<FLineMuzzleShapeData, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleBranch, ShapeBranch<FLineMuzzleShapeData, LineMuzzleLeaf>)
};
/// A line on an object, with a leaf of its own.
class LineMuzzleConcreteBranch : public Concrete<LineMuzzleBranch, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleConcreteBranch, Concrete<LineMuzzleBranch, LineMuzzleLeaf>)
};
/// Makes lines from a file.
class LineMuzzleFactoryAsset : public ShapeFactoryAsset<FLineMuzzleShapeData, LineMuzzleLeaf> {
    ZORVAN_CLASS(LineMuzzleFactoryAsset, ShapeFactoryAsset<FLineMuzzleShapeData, LineMuzzleLeaf>)
};
/// Makes lines for leaves that ask.
class LineMuzzleSourceBranch : public ShapeSource<FLineMuzzleShapeData> {
    ZORVAN_CLASS(LineMuzzleSourceBranch, ShapeSource<FLineMuzzleShapeData>)
};

} // namespace Zorvan::Game
