#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// The settings of a point muzzle.
class FPointMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FPointMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 position = Vec3(0); ///< In units.
    Quat rotationQuat = Quat(1, 0, 0, 0);
    Vec3 rotator = Vec3(0); ///< In degrees around each axis.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets every shot begin at the same point, which content sets.
class PointMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(PointMuzzleLeaf, MuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;

private:
    const FPointMuzzleShapeData* pointShapeData = nullptr;
};

/// A component that holds a point muzzle.
class PointMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(PointMuzzleBranch, MuzzleBranch)
public:
    void Construct() override;

private:
    FPointMuzzleShapeData* point = New<FPointMuzzleShapeData>();
};
/// A PointMuzzleBranch that creates its own leaf.
class PointMuzzleConcreteBranch : public Concrete<PointMuzzleBranch, PointMuzzleLeaf> {
    ZORVAN_CLASS(PointMuzzleConcreteBranch, Concrete<PointMuzzleBranch, PointMuzzleLeaf>)
};
/// A file that defines a point muzzle. Many barrels can share it.
class PointMuzzleFactoryAsset : public ShapeFactoryAsset<FPointMuzzleShapeData, PointMuzzleLeaf> {
    ZORVAN_CLASS(PointMuzzleFactoryAsset, ShapeFactoryAsset<FPointMuzzleShapeData, PointMuzzleLeaf>)
};
/// A component that creates point muzzles for other leaves.
class PointMuzzleSourceBranch : public ShapeSource<FPointMuzzleShapeData> {
    ZORVAN_CLASS(PointMuzzleSourceBranch, ShapeSource<FPointMuzzleShapeData>)
};

} // namespace Zorvan::Game
