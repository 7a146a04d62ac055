#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// Lets the shots begin at the object to which the barrel belongs.
class CreatorBarrelMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(CreatorBarrelMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles whose shots begin at the object to which the barrel belongs.
class CreatorBarrelMuzzleSourceBranch : public PlacementMuzzleSource<CreatorBarrelMuzzleLeaf> {
    ZORVAN_CLASS(CreatorBarrelMuzzleSourceBranch, PlacementMuzzleSource<CreatorBarrelMuzzleLeaf>)
};

} // namespace Zorvan::Game
