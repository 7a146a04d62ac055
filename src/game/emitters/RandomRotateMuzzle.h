#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// Fires each shot in a random direction.
class RandomRotateMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RandomRotateMuzzleLeaf, MuzzleLeaf)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
};

/// Creates muzzles that pick a random direction for each shot.
class RandomRotateMuzzleSourceBranch : public PlacementMuzzleSource<RandomRotateMuzzleLeaf> {
    ZORVAN_CLASS(RandomRotateMuzzleSourceBranch, PlacementMuzzleSource<RandomRotateMuzzleLeaf>)
};

/// Fires all shots of a volley in the same random direction. If the probe is an FTransformProbeContextBase, the shots
/// begin at its position, otherwise at the barrel's pivot.
class EmissionRandomRotateMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(EmissionRandomRotateMuzzleLeaf, MuzzleLeaf)
public:
    void Refresh(FProbe* probe) override;
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;

private:
    Quat emissionRotation = Quat(1, 0, 0, 0);
};

/// Creates muzzles that pick a random direction for each volley.
class EmissionRandomRotateMuzzleSourceBranch : public PlacementMuzzleSource<EmissionRandomRotateMuzzleLeaf> {
    ZORVAN_CLASS(EmissionRandomRotateMuzzleSourceBranch, PlacementMuzzleSource<EmissionRandomRotateMuzzleLeaf>)
};

} // namespace Zorvan::Game
