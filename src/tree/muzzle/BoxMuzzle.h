#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// The settings of a box muzzle.
class FBoxMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FBoxMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 size = Vec3(0); ///< The distance from the middle of the box to each side, in units.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets each shot begin at a random point in a box.
class BoxMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(BoxMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 sizeValue = Vec3(0); ///< The distance from the middle of the box to each side, in units.

    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
};

/// A component that holds a box muzzle.
class BoxMuzzleBranch : public ShapeBranch<FBoxMuzzleShapeData, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleBranch, ShapeBranch<FBoxMuzzleShapeData, BoxMuzzleLeaf>)
};
/// A BoxMuzzleBranch that creates its own leaf.
class BoxMuzzleConcreteBranch : public Concrete<BoxMuzzleBranch, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleConcreteBranch, Concrete<BoxMuzzleBranch, BoxMuzzleLeaf>)
};
/// A file that defines a box muzzle. Many barrels can share it.
class BoxMuzzleFactoryAsset : public ShapeFactoryAsset<FBoxMuzzleShapeData, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleFactoryAsset, ShapeFactoryAsset<FBoxMuzzleShapeData, BoxMuzzleLeaf>)
};
/// A component that creates a box muzzle for each leaf that needs one.
class BoxMuzzleSourceBranch : public ShapeSource<FBoxMuzzleShapeData> {
    ZORVAN_CLASS(BoxMuzzleSourceBranch, ShapeSource<FBoxMuzzleShapeData>)
};

} // namespace Zorvan::Game
