#pragma once

#include "tree/ammo/AmmoMovement.h"

namespace Zorvan::Game {

class CommonRoleBranch;
class RoleSlotAsset;

/// Settings that define how a companion follows its role.
struct FFaceFollowMovementData {
    /// The companion's speed in units per second is speed + distanceAcceleration * distance. Here, distance is how far
    /// the companion is from its place beside the role, in units.
    float speed = 0, distanceAcceleration = 0;
    /// The part of the role's body that the companion follows.
    Ptr<RoleSlotAsset> faceSlot;
    static void Describe(RecordBuilder<FFaceFollowMovementData>& record);
};

/// Makes a companion hover beside its role. The companion changes sides when the role turns round. If the role does not
/// have the slot in `faceSlot`, the companion stays where it was spawned.
class FaceFollowMovementLeaf : public AmmoMovementLeaf {
    ZORVAN_CLASS(FaceFollowMovementLeaf, AmmoMovementLeaf)
public:
    FFaceFollowMovementData movementData;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe = nullptr) override;
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }

private:
    Ptr<CommonRoleBranch> role;
    Ptr<Node> followSlot;
    Vec3 followOffset = Vec3(0);
    float speedValue = 0;
};

/// Creates the movement of companions that hover beside a role.
class FaceFollowMovementSourceBranch : public AmmoMovementSourceBranch {
    ZORVAN_CLASS(FaceFollowMovementSourceBranch, AmmoMovementSourceBranch)
public:
    AmmoMovementLeaf* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) override;

private:
    FFaceFollowMovementData movement;
};

} // namespace Zorvan::Game
