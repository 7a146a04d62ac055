#pragma once

#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

class CommonRoleBranch;
class EnemyBranch;
class RoleSlotAsset;

// Muzzles that stand on a role or aim at one. Where there is none, an aiming muzzle points anywhere and a standing one
// stays on the pivot. Each is followed by the source by which content names it.

/// The part of a role that is meant; without a slot, the role itself.
struct FRoleSlotMuzzleData {
    Ptr<RoleSlotAsset> slot;
    static void Describe(RecordBuilder<FRoleSlotMuzzleData>& record);
};

/// The node of a role that the data means.
Node& GetRoleNode(const CommonRoleBranch& role, const FRoleSlotMuzzleData& data);

/// The living enemy whose pivot is nearest to a node, the first of equals; one role is passed over.
EnemyBranch* FindNearestEnemy(const Node& from, const CommonRoleBranch* except);

/// A muzzle that means one slot of whichever role.
template<class Base> class SlottedMuzzle : public Base {
public:
    const FRoleSlotMuzzleData& GetData() const { return muzzleData; }
    void SetData(const FRoleSlotMuzzleData& value) { muzzleData = value; }
    Vec3 GetRolePosition(const CommonRoleBranch& role) const { return GetRoleNode(role, muzzleData).GetPosition(); }

private:
    FRoleSlotMuzzleData muzzleData;
};

/// Makes such muzzles.
template<class L> class RoleSlotMuzzleSource : public PlacementMuzzleSource<L> {
protected:
    FRoleSlotMuzzleData muzzle;
    void Equip(L& leaf) override { leaf.SetData(muzzle); }
    /// Content may write "slot" directly in the source.
    template<class B> static void DescribeSlot(TypeBuilder<B>& type, const char* name) {
        type.Field(name, &B::muzzle).Main(name);
    }
};

/// After a hit: from the muzzle's object towards the nearest other enemy.
class FaceNearTargetMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(FaceNearTargetMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
};
class FaceNearTargetMuzzleSourceBranch : public RoleSlotMuzzleSource<FaceNearTargetMuzzleLeaf> {
    ZORVAN_CLASS(FaceNearTargetMuzzleSourceBranch, RoleSlotMuzzleSource<FaceNearTargetMuzzleLeaf>)
};

/// After a hit: from the role that was hit towards any other enemy.
class RandomEnemyMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(RandomEnemyMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;

private:
    std::vector<EnemyBranch*> nextRoleList;
};
class RandomEnemyMuzzleSourceBranch : public RoleSlotMuzzleSource<RandomEnemyMuzzleLeaf> {
    ZORVAN_CLASS(RandomEnemyMuzzleSourceBranch, RoleSlotMuzzleSource<RandomEnemyMuzzleLeaf>)
};

/// On the nearest role that the radar of the owning role has found.
class RadarNearTargetMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};
class RadarNearTargetMuzzleSourceBranch : public RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleSourceBranch, RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf>)
};

/// On a slot of the muzzle's own object, or else of the probe's.
class RoleSlotMuzzleLeaf : public SlottedMuzzle<SlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleLeaf, SlottedMuzzle<SlotMuzzleLeaf>)
public:
    Node* GetSlot(float band, float width, FProbe* probe) override;
};
class RoleSlotMuzzleSourceBranch : public RoleSlotMuzzleSource<RoleSlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleSourceBranch, RoleSlotMuzzleSource<RoleSlotMuzzleLeaf>)
};

/// On the hero.
class SnipeHeroMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};
class SnipeHeroMuzzleSourceBranch : public RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleSourceBranch, RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf>)
};

/// How a shot that begins on a victim is turned.
struct FTargetRoleMuzzleData {
    /// The shot points back at whoever fired the bullet.
    bool rotateToNormal = false;
    static void Describe(RecordBuilder<FTargetRoleMuzzleData>& record);
};

/// On the role that was hit; without a hit, on the bullet that the probe speaks for; else at the origin.
class TargetRoleMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(TargetRoleMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    void SetTargetData(const FTargetRoleMuzzleData& value) { targetData = value; }

private:
    FTargetRoleMuzzleData targetData;
};
class TargetRoleMuzzleSourceBranch : public PlacementMuzzleSource<TargetRoleMuzzleLeaf> {
    ZORVAN_CLASS(TargetRoleMuzzleSourceBranch, PlacementMuzzleSource<TargetRoleMuzzleLeaf>)
protected:
    void Equip(TargetRoleMuzzleLeaf& leaf) override;

private:
    FTargetRoleMuzzleData muzzle;
    FRoleSlotMuzzleData _targetRole;
};

} // namespace Zorvan::Game
