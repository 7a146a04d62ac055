#pragma once

#include "tree/muzzle/ParentMuzzle.h"

namespace Zorvan::Game {

/// Lets the shots begin at the object that has caused the barrel to fire, for example at the buff whose hook contains
/// the barrel.
class AmmoParentMuzzleLeaf : public ParentMuzzleLeaf {
    ZORVAN_CLASS(AmmoParentMuzzleLeaf, ParentMuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles whose shots begin at the object that has caused the barrel to fire.
class AmmoParentMuzzleSourceBranch : public ParentMuzzleSourceBranch {
    ZORVAN_CLASS(AmmoParentMuzzleSourceBranch, ParentMuzzleSourceBranch)
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
