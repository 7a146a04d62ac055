#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// Holds what content says about a cylinder.
class FCylinderMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FCylinderMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 size = Vec3(0); ///< The radius in x and y and half the height in z, in units.
    float hole = 0;      ///< The share of the radius that stays empty.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets each shot begin at a random point of a disc or ring.
class CylinderMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(CylinderMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 sizeValue = Vec3(0); ///< The radius in x and y and half the height in z, in units.
    float holeValue = 0;      ///< The share of the radius that stays empty.

    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
};

/// A cylinder on an object.
class CylinderMuzzleBranch : public ShapeBranch<FCylinderMuzzleShapeData, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleBranch, ShapeBranch<FCylinderMuzzleShapeData, CylinderMuzzleLeaf>)
};
/// A cylinder on an object, with a leaf of its own.
class CylinderMuzzleConcreteBranch : public Concrete<CylinderMuzzleBranch, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleConcreteBranch, Concrete<CylinderMuzzleBranch, CylinderMuzzleLeaf>)
};
/// Makes cylinders from a file.
class CylinderMuzzleFactoryAsset : public ShapeFactoryAsset<FCylinderMuzzleShapeData, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleFactoryAsset, ShapeFactoryAsset<FCylinderMuzzleShapeData, CylinderMuzzleLeaf>)
};
/// Makes cylinders for leaves that ask.
class CylinderMuzzleSourceBranch : public ShapeSource<FCylinderMuzzleShapeData> {
    ZORVAN_CLASS(CylinderMuzzleSourceBranch, ShapeSource<FCylinderMuzzleShapeData>)
};

} // namespace Zorvan::Game
