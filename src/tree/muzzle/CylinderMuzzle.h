#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// The settings of a cylinder muzzle.
class FCylinderMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FCylinderMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 size = Vec3(0); ///< x and y are the radius, and z is half the height, in units.
    float hole = 0;      ///< The radius of the hole in the middle, as a fraction of the whole radius.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets each shot begin at a random point in a cylinder, which can have a hole around its axis. A cylinder without a
/// height is a disc or a ring.
class CylinderMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(CylinderMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 sizeValue = Vec3(0); ///< x and y are the radius, and z is half the height, in units.
    float holeValue = 0;      ///< The radius of the hole in the middle, as a fraction of the whole radius.

    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
};

/// A component that holds a cylinder muzzle.
class CylinderMuzzleBranch : public ShapeBranch<FCylinderMuzzleShapeData, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleBranch, ShapeBranch<FCylinderMuzzleShapeData, CylinderMuzzleLeaf>)
};
/// A CylinderMuzzleBranch that creates its own leaf.
class CylinderMuzzleConcreteBranch : public Concrete<CylinderMuzzleBranch, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleConcreteBranch, Concrete<CylinderMuzzleBranch, CylinderMuzzleLeaf>)
};
/// A file that defines a cylinder muzzle. Many barrels can share it.
class CylinderMuzzleFactoryAsset : public ShapeFactoryAsset<FCylinderMuzzleShapeData, CylinderMuzzleLeaf> {
    ZORVAN_CLASS(CylinderMuzzleFactoryAsset, ShapeFactoryAsset<FCylinderMuzzleShapeData, CylinderMuzzleLeaf>)
};
/// A component that creates cylinder muzzles for other leaves.
class CylinderMuzzleSourceBranch : public ShapeSource<FCylinderMuzzleShapeData> {
    ZORVAN_CLASS(CylinderMuzzleSourceBranch, ShapeSource<FCylinderMuzzleShapeData>)
};

} // namespace Zorvan::Game
