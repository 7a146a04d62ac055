#pragma once

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

/// The direction of shots that begin at the role that was hit.
struct FTargetRoleMuzzleData {
    /// If true, the shots fly back towards the object that fired the bullet. If false, they fly in the direction of the
    /// node at which they begin.
    bool rotateToNormal = false;
    static void Describe(RecordBuilder<FTargetRoleMuzzleData>& record);
};

/// Lets the shots begin at the role that was hit. If there is no hit, they begin at the bullet that the probe names. If
/// there is no bullet either, they begin at the world's origin.
class TargetRoleMuzzleLeaf : public SlottedMuzzle<MuzzleLeaf> {
    ZORVAN_CLASS(TargetRoleMuzzleLeaf, SlottedMuzzle<MuzzleLeaf>)
public:
    FTargetRoleMuzzleData targetData;

    FTransform GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
};

/// Creates muzzles whose shots begin at the role that was hit.
class TargetRoleMuzzleSourceBranch : public PlacementMuzzleSource<TargetRoleMuzzleLeaf> {
    ZORVAN_CLASS(TargetRoleMuzzleSourceBranch, PlacementMuzzleSource<TargetRoleMuzzleLeaf>)
protected:
    void Equip(TargetRoleMuzzleLeaf& leaf) override;

private:
    FTargetRoleMuzzleData muzzle;
    FRoleSlotMuzzleData _targetRole;
};

} // namespace Zorvan::Game
