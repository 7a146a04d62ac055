#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// Fires from the object that carries the barrel, wherever the shot was caused.
class CreatorBarrelMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(CreatorBarrelMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles on the object that carries their barrel.
class CreatorBarrelMuzzleSourceBranch : public PlacementMuzzleSource<CreatorBarrelMuzzleLeaf> {
    ZORVAN_CLASS(CreatorBarrelMuzzleSourceBranch, PlacementMuzzleSource<CreatorBarrelMuzzleLeaf>)
};

} // namespace Zorvan::Game
