#pragma once

#include "tree/muzzle/ParentMuzzle.h"

namespace Zorvan::Game {

/// Fires from the object that has made the barrel play. It is used in the emit hooks of other barrels.
class AmmoParentMuzzleLeaf : public ParentMuzzleLeaf {
    ZORVAN_CLASS(AmmoParentMuzzleLeaf, ParentMuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles on the object that has made their barrel play.
class AmmoParentMuzzleSourceBranch : public ParentMuzzleSourceBranch {
    ZORVAN_CLASS(AmmoParentMuzzleSourceBranch, ParentMuzzleSourceBranch)
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
