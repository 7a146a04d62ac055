#pragma once

#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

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
