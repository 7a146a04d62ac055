#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

/// If a shot is attached to a node, lets the shot begin at this node. Other shots begin at the pivot.
class SnapAttachMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SnapAttachMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Base class for components that hold a SnapAttachMuzzleLeaf.
class SnapAttachMuzzleBranch : public MuzzleBranch {
    ZORVAN_CLASS(SnapAttachMuzzleBranch, MuzzleBranch)
};
/// A component that creates muzzles whose shots begin at the node to which they are attached.
class SnapAttachMuzzleSourceBranch : public PlacementMuzzleSource<SnapAttachMuzzleLeaf> {
    ZORVAN_CLASS(SnapAttachMuzzleSourceBranch, PlacementMuzzleSource<SnapAttachMuzzleLeaf>)
};

} // namespace Zorvan::Game
