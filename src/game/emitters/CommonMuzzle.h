#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

// Muzzles that need no role: they follow what caused the shot, or draw by chance. Each is followed by the source
// by which content names it.

/// In the emit hook of a barrel: on the object that made that barrel play.
class AmmoParentMuzzleLeaf : public ParentMuzzleLeaf {
    ZORVAN_CLASS(AmmoParentMuzzleLeaf, ParentMuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};
class AmmoParentMuzzleSourceBranch : public ParentMuzzleSourceBranch {
    ZORVAN_CLASS(AmmoParentMuzzleSourceBranch, ParentMuzzleSourceBranch)
public:
    MuzzleLeaf* CreateMuzzle(SkillLeaf* leaf, FProbe* probe) override;
};

/// On the object that carries the barrel, wherever the shot was caused.
class CreatorBarrelMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(CreatorBarrelMuzzleLeaf, MuzzleLeaf)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};
class CreatorBarrelMuzzleSourceBranch : public PlacementMuzzleSource<CreatorBarrelMuzzleLeaf> {
    ZORVAN_CLASS(CreatorBarrelMuzzleSourceBranch, PlacementMuzzleSource<CreatorBarrelMuzzleLeaf>)
};

/// Each shot points its own way.
class RandomRotateMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RandomRotateMuzzleLeaf, MuzzleLeaf)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
};
class RandomRotateMuzzleSourceBranch : public PlacementMuzzleSource<RandomRotateMuzzleLeaf> {
    ZORVAN_CLASS(RandomRotateMuzzleSourceBranch, PlacementMuzzleSource<RandomRotateMuzzleLeaf>)
};

/// All shots of one burst point the same random way. They begin where a transform probe says, or on the pivot.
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
class EmissionRandomRotateMuzzleSourceBranch : public PlacementMuzzleSource<EmissionRandomRotateMuzzleLeaf> {
    ZORVAN_CLASS(EmissionRandomRotateMuzzleSourceBranch, PlacementMuzzleSource<EmissionRandomRotateMuzzleLeaf>)
};

/// Anywhere in one of the colliders below a node: where enemies come in. Without colliders it is where a transform
/// probe says, or the node itself.
class SpawnFieldMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SpawnFieldMuzzleLeaf, MuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    Node* GetFieldSlot() const { return fieldSlotTransform; }
    /// The colliders are gathered when it changes.
    void SetFieldSlot(Node* value);

private:
    Ptr<Node> fieldSlotTransform;
    std::vector<Ptr<Collider>> fieldRects;
};

} // namespace Zorvan::Game
