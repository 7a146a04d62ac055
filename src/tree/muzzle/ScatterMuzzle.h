#pragma once

#include "tree/muzzle/PointMuzzle.h"

namespace Zorvan::Game {

/// The settings of a scatter muzzle: a list of points.
class FScatterMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FScatterMuzzleShapeData, FMuzzleShapeData)
public:
    std::vector<FPointMuzzleShapeData*> points;

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Distributes the shots over several points, which content sets.
class ScatterMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(ScatterMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    /// Returns the point where a shot begins. This is one of the points that content has set. The shots of a volley are
    /// spread evenly over these points.
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;

private:
    const FScatterMuzzleShapeData* shapeDataPointer = nullptr;
};

/// A component that holds a scatter muzzle.
class ScatterMuzzleBranch : public ShapeBranch<FScatterMuzzleShapeData, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleBranch, ShapeBranch<FScatterMuzzleShapeData, ScatterMuzzleLeaf>)
};
/// A ScatterMuzzleBranch that creates its own leaf.
class ScatterMuzzleConcreteBranch : public Concrete<ScatterMuzzleBranch, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleConcreteBranch, Concrete<ScatterMuzzleBranch, ScatterMuzzleLeaf>)
};
/// A file that defines a scatter muzzle. Many barrels can share it.
class ScatterMuzzleFactoryAsset : public ShapeFactoryAsset<FScatterMuzzleShapeData, ScatterMuzzleLeaf> {
    ZORVAN_CLASS(ScatterMuzzleFactoryAsset, ShapeFactoryAsset<FScatterMuzzleShapeData, ScatterMuzzleLeaf>)
};
/// A component that creates scatter muzzles for other leaves.
class ScatterMuzzleSourceBranch : public ShapeSource<FScatterMuzzleShapeData> {
    ZORVAN_CLASS(ScatterMuzzleSourceBranch, ShapeSource<FScatterMuzzleShapeData>)
};

} // namespace Zorvan::Game
