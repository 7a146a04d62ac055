#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// Lets the shots begin at the object that the probe names.
class ParentMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(ParentMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// A component for a muzzle whose shots begin at the object that the probe names.
class ParentMuzzleBranch : public Concrete<MuzzleBranch, ParentMuzzleLeaf> {
    ZORVAN_CLASS(ParentMuzzleBranch, Concrete<MuzzleBranch, ParentMuzzleLeaf>)
};
/// A component that creates muzzles whose shots begin at the object that the probe names.
class ParentMuzzleSourceBranch : public PlacementMuzzleSource<ParentMuzzleLeaf> {
    ZORVAN_CLASS(ParentMuzzleSourceBranch, PlacementMuzzleSource<ParentMuzzleLeaf>)
};

} // namespace Zorvan::Game
