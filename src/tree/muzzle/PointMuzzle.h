#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// Holds what content says about a point.
class FPointMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FPointMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 position = Vec3(0); ///< In units.
    Quat rotationQuat = Quat(1, 0, 0, 0);
    Vec3 rotator = Vec3(0); ///< In degrees about each axis.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets every shot begin at one authored point.
class PointMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(PointMuzzleLeaf, MuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;

private:
    const FPointMuzzleShapeData* pointShapeData = nullptr;
};

/// A point on an object.
class PointMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(PointMuzzleBranch, MuzzleBranch)
public:
    void Construct() override;

private:
    FPointMuzzleShapeData* point = New<FPointMuzzleShapeData>();
};
/// A point on an object, with a leaf of its own.
class PointMuzzleConcreteBranch : public Concrete<PointMuzzleBranch, PointMuzzleLeaf> {
    ZORVAN_CLASS(PointMuzzleConcreteBranch, Concrete<PointMuzzleBranch, PointMuzzleLeaf>)
};
/// Makes points from a file.
class PointMuzzleFactoryAsset : public ShapeFactoryAsset<FPointMuzzleShapeData, PointMuzzleLeaf> {
    ZORVAN_CLASS(PointMuzzleFactoryAsset, ShapeFactoryAsset<FPointMuzzleShapeData, PointMuzzleLeaf>)
};
/// Makes points for leaves that ask.
class PointMuzzleSourceBranch : public ShapeSource<FPointMuzzleShapeData> {
    ZORVAN_CLASS(PointMuzzleSourceBranch, ShapeSource<FPointMuzzleShapeData>)
};

} // namespace Zorvan::Game
