#pragma once

#include "tree/muzzle/PlacementMuzzle.h"
#include "tree/muzzle/SlotMuzzle.h"

namespace Zorvan::Game {

class CommonRoleBranch;
class EnemyBranch;
class RoleSlotAsset;

// These muzzles stand on a role or aim at one. If there is no such role, a muzzle that aims points in a random
// direction, and one that stands on a role takes the pivot.

/// Names a part of a role's body. If the slot is null, the role itself is meant.
struct FRoleSlotMuzzleData {
    Ptr<RoleSlotAsset> slot;
    static void Describe(RecordBuilder<FRoleSlotMuzzleData>& record);
};

/// Returns the node of the part of a role that the data names.
Node& GetRoleNode(const CommonRoleBranch& role, const FRoleSlotMuzzleData& data);

/// Returns the living enemy whose pivot is nearest to a node, other than the given role. Returns null if there is none.
EnemyBranch* FindNearestEnemy(const Node& from, const CommonRoleBranch* except);

/// Gives a muzzle a part of a role's body, on which it stands or at which it aims.
template<class Base> class SlottedMuzzle : public Base {
public:
    FRoleSlotMuzzleData muzzleData;

    Vec3 GetRolePosition(const CommonRoleBranch& role) const { return GetRoleNode(role, muzzleData).GetPosition(); }
};

/// The base of the sources of muzzles that need a part of a role's body.
template<class L> class RoleSlotMuzzleSource : public PlacementMuzzleSource<L> {
protected:
    FRoleSlotMuzzleData muzzle;
    void Equip(L& leaf) override { leaf.muzzleData = muzzle; }
    /// Lets content write "slot" directly in the source.
    template<class B> static void DescribeSlot(TypeBuilder<B>& type, const char* name) {
        type.Field(name, &B::muzzle).Main(name);
    }
};

/// After a hit, fires from the muzzle's own object at the nearest other enemy.
class FaceNearTargetMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(FaceNearTargetMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;
};
/// Creates muzzles that aim at the nearest other enemy.
class FaceNearTargetMuzzleSourceBranch : public RoleSlotMuzzleSource<FaceNearTargetMuzzleLeaf> {
    ZORVAN_CLASS(FaceNearTargetMuzzleSourceBranch, RoleSlotMuzzleSource<FaceNearTargetMuzzleLeaf>)
};

/// After a hit, fires from the role that was hit at any other enemy.
class RandomEnemyMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(RandomEnemyMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Quat CalculateRotation(const FTransform& pivot, Node* attachSlot, Vec3 position, float band, float width,
                           FProbe* probe) override;

private:
    std::vector<EnemyBranch*> nextRoleList;
};
/// Creates muzzles that aim at a random enemy.
class RandomEnemyMuzzleSourceBranch : public RoleSlotMuzzleSource<RandomEnemyMuzzleLeaf> {
    ZORVAN_CLASS(RandomEnemyMuzzleSourceBranch, RoleSlotMuzzleSource<RandomEnemyMuzzleLeaf>)
};

/// Fires from the nearest of the roles that the radar of its own role has found.
class RadarNearTargetMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};
/// Creates muzzles on the nearest role that a radar has found.
class RadarNearTargetMuzzleSourceBranch : public RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf> {
    ZORVAN_CLASS(RadarNearTargetMuzzleSourceBranch, RoleSlotMuzzleSource<RadarNearTargetMuzzleLeaf>)
};

/// Fires from a part of the body of the muzzle's own object or, if it has no such part, of the probe's object.
class RoleSlotMuzzleLeaf : public SlottedMuzzle<SlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleLeaf, SlottedMuzzle<SlotMuzzleLeaf>)
public:
    Node* GetSlot(float band, float width, FProbe* probe) override;
};
/// Creates muzzles on a part of a role's body.
class RoleSlotMuzzleSourceBranch : public RoleSlotMuzzleSource<RoleSlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleSourceBranch, RoleSlotMuzzleSource<RoleSlotMuzzleLeaf>)
};

/// Lets the shot begin on the hero, wherever the one who fires is.
class SnipeHeroMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};
/// Creates muzzles on the hero.
class SnipeHeroMuzzleSourceBranch : public RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf> {
    ZORVAN_CLASS(SnipeHeroMuzzleSourceBranch, RoleSlotMuzzleSource<SnipeHeroMuzzleLeaf>)
};

/// Says how a shot is turned that begins on the role that was hit.
struct FTargetRoleMuzzleData {
    /// Whether the shot points back at whoever has fired the bullet.
    bool rotateToNormal = false;
    static void Describe(RecordBuilder<FTargetRoleMuzzleData>& record);
};

/// Fires from the role that was hit. Without a hit it fires from the bullet that the probe names or, if there is none,
/// from the origin.
class TargetRoleMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(TargetRoleMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    FTargetRoleMuzzleData targetData;

    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};
/// Creates muzzles on the role that was hit.
class TargetRoleMuzzleSourceBranch : public PlacementMuzzleSource<TargetRoleMuzzleLeaf> {
    ZORVAN_CLASS(TargetRoleMuzzleSourceBranch, PlacementMuzzleSource<TargetRoleMuzzleLeaf>)
protected:
    void Equip(TargetRoleMuzzleLeaf& leaf) override;

private:
    FTargetRoleMuzzleData muzzle;
    FRoleSlotMuzzleData _targetRole;
};

} // namespace Zorvan::Game
