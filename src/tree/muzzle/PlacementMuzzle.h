#pragma once

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// Base class for components that create muzzles whose shots begin at a node. Such muzzles need no shape.
template<class L> class PlacementMuzzleSource : public MuzzleSourceBranch {
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* asking, FProbe* probe) override {
        L* leaf = NewFor<L>(asking);
        Equip(*leaf);
        leaf->Construct();
        return leaf;
    }

protected:
    /// Gives a new muzzle its data. Called before the muzzle is constructed.
    virtual void Equip(L& leaf) {}
};

/// Returns the world position and rotation of a node, with a scale of 1.
inline FTransform PlaceOf(const Node& node) { return FTransform(node.GetRotation(), node.GetPosition()); }

} // namespace Zorvan::Game
