#pragma once

#include "tree/muzzle/CylinderMuzzle.h"

namespace Zorvan::Game {

/// Holds what content says about a centre circle.
class FCenterCircleShapeData : public FMuzzleShapeData {
    ZORVAN_CLASS(FCenterCircleShapeData, FMuzzleShapeData)
public:
    Vec2 size = Vec2(0); ///< The radius of the ring in x and y, in units.
    float hole = 0;      ///< The share of the radius that stays empty.

    MuzzleLeaf* New(FProbe* probe = nullptr) const override;
};

/// Puts the first shot in the middle and the others at random points of a ring around it.
class CenterCircleMuzzleLeaf : public CylinderMuzzleLeaf {
    ZORVAN_CLASS(CenterCircleMuzzleLeaf, CylinderMuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void BuildShape(const FMuzzleShapeData* shape) override;
};

/// Makes centre circles for leaves that ask.
class CenterCircleMuzzleSourceBranch : public ShapeSource<FCenterCircleShapeData> {
    ZORVAN_CLASS(CenterCircleMuzzleSourceBranch, ShapeSource<FCenterCircleShapeData>)
};

} // namespace Zorvan::Game
