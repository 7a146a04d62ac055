#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// Puts the shots on the slot that the new object is attached to.
class SnapAttachMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SnapAttachMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// The base of muzzles on an object that put the shots on a slot.
class SnapAttachMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(SnapAttachMuzzleBranch, MuzzleBranch)
};
/// Makes muzzles that put the shots on the slot that the new object is attached to.
class SnapAttachMuzzleSourceBranch : public PlacementMuzzleSource<SnapAttachMuzzleLeaf> {
    ZORVAN_CLASS(SnapAttachMuzzleSourceBranch, PlacementMuzzleSource<SnapAttachMuzzleLeaf>)
};

} // namespace Zorvan::Game
