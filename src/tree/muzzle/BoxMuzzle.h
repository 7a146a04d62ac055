#pragma once

#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

/// Holds what content says about a box.
class FBoxMuzzleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FBoxMuzzleShapeData, FMuzzleShapeData)
public:
    Vec3 size = Vec3(0); ///< Units from the middle to each side.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets each shot begin at a random point of a box.
class BoxMuzzleLeaf : public EmissiveMuzzleLeaf {
    ZORVAN_CLASS(BoxMuzzleLeaf, EmissiveMuzzleLeaf)
public:
    Vec3 sizeValue = Vec3(0); ///< Units from the middle to each side.

    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
};

/// A box on an object.
class BoxMuzzleBranch : public ShapeBranch<FBoxMuzzleShapeData, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleBranch, ShapeBranch<FBoxMuzzleShapeData, BoxMuzzleLeaf>)
};
/// A box on an object, with a leaf of its own.
class BoxMuzzleConcreteBranch : public Concrete<BoxMuzzleBranch, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleConcreteBranch, Concrete<BoxMuzzleBranch, BoxMuzzleLeaf>)
};
/// Makes boxes from a file.
class BoxMuzzleFactoryAsset : public ShapeFactoryAsset<FBoxMuzzleShapeData, BoxMuzzleLeaf> {
    ZORVAN_CLASS(BoxMuzzleFactoryAsset, ShapeFactoryAsset<FBoxMuzzleShapeData, BoxMuzzleLeaf>)
};
/// Makes boxes for leaves that ask.
class BoxMuzzleSourceBranch : public ShapeSource<FBoxMuzzleShapeData> {
    ZORVAN_CLASS(BoxMuzzleSourceBranch, ShapeSource<FBoxMuzzleShapeData>)
};

} // namespace Zorvan::Game
