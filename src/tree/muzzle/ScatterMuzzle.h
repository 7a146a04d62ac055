#pragma once

#include "tree/muzzle/PointMuzzle.h"

namespace Zorvan::Game {

/// Holds what content says about a scatter: single points, each authored by itself.
class FScatterMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FScatterMuzzleShapeData, FMuzzleShapeData)
public:
    std::vector<FPointMuzzleShapeData*> points;

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Spreads the shots over several authored points.
class ScatterMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(ScatterMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    /// Returns the point of a shot. Shots beyond the last point begin there.
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;

private:
    const FScatterMuzzleShapeData* shapeDataPointer = nullptr;
};

/// A scatter on an object.
class ScatterMuzzleBranch : public ShapeBranch<FScatterMuzzleShapeData, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleBranch, ShapeBranch<FScatterMuzzleShapeData, ScatterMuzzleLeaf>)
};
/// A scatter on an object, with a leaf of its own.
class ScatterMuzzleConcreteBranch : public Concrete<ScatterMuzzleBranch, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleConcreteBranch, Concrete<ScatterMuzzleBranch, ScatterMuzzleLeaf>)
};
/// Makes scatters from a file.
class ScatterMuzzleFactoryAsset : public ShapeFactoryAsset<FScatterMuzzleShapeData, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleFactoryAsset, ShapeFactoryAsset<FScatterMuzzleShapeData, ScatterMuzzleLeaf>)
};
/// Makes scatters for leaves that ask.
class ScatterMuzzleSourceBranch : public ShapeSource<FScatterMuzzleShapeData> {
    ZORVAN_CLASS(ScatterMuzzleSourceBranch, ShapeSource<FScatterMuzzleShapeData>)
};

} // namespace Zorvan::Game
