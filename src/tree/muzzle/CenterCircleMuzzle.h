#pragma once

#include "tree/muzzle/CylinderMuzzle.h"

namespace Zorvan::Game {

/// The settings of a muzzle whose first shot begins at the center of a ring, and all others on the ring.
class FCenterCircleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FCenterCircleShapeData, FMuzzleShapeData)
public:
    Vec2 size = Vec2(0); ///< The radius of the ring in x and y, in units.
    float hole = 0;      ///< The radius of the hole in the middle, as a fraction of the whole radius.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Lets the first shot begin at (0, 0, 0), and all other shots at random points of a ring around the pivot. This class
/// is only for local muzzles, whose pivot is also (0, 0, 0).
class CenterCircleMuzzleLeaf : public CylinderMuzzleLeaf {
    ZORVAN_CLASS(CenterCircleMuzzleLeaf, CylinderMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
};

/// Creates muzzles whose first shot begins at the center of a ring, and all others at random points of the ring.
class CenterCircleMuzzleSourceBranch : public ShapeSource<FCenterCircleShapeData> {
    ZORVAN_CLASS(CenterCircleMuzzleSourceBranch, ShapeSource<FCenterCircleShapeData>)
};

} // namespace Zorvan::Game
