#pragma once

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// The base of the sources of muzzles that put the shots on a node instead of a shape around the pivot. Such muzzles
/// need little but their owner.
template<class L> class PlacementMuzzleSource : public MuzzleSourceBranch {
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* asking, FProbe* probe) override {
        L* leaf = NewFor<L>(asking);
        Equip(*leaf);
        leaf->Construct();
        return leaf;
    }

protected:
    /// Hands a new muzzle its data, before it is constructed.
    virtual void Equip(L& leaf) {}
};

/// Returns where a node stands, at its plain size.
inline FTransform PlaceOf(const Node& node) { return FTransform(node.GetRotation(), node.GetPosition()); }

} // namespace Zorvan::Game
