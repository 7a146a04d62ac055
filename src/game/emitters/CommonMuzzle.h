#pragma once

#include "tree/muzzle/ParentMuzzle.h"
#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

// A muzzle says where a shot begins and which way it points. These need no role; those in RoleMuzzle.h do.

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

/// Fires each shot in a random direction.
class RandomRotateMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RandomRotateMuzzleLeaf, MuzzleLeaf)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
};
/// Creates muzzles that pick a direction for each shot.
class RandomRotateMuzzleSourceBranch : public PlacementMuzzleSource<RandomRotateMuzzleLeaf> {
    ZORVAN_CLASS(RandomRotateMuzzleSourceBranch, PlacementMuzzleSource<RandomRotateMuzzleLeaf>)
};

/// Fires all shots of a burst in the same random direction. They begin at the place of a transform probe or, with any
/// other probe, on the pivot.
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
/// Creates muzzles that pick a direction for each burst.
class EmissionRandomRotateMuzzleSourceBranch : public PlacementMuzzleSource<EmissionRandomRotateMuzzleLeaf> {
    ZORVAN_CLASS(EmissionRandomRotateMuzzleSourceBranch, PlacementMuzzleSource<EmissionRandomRotateMuzzleLeaf>)
};

} // namespace Zorvan::Game
