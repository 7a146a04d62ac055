#pragma once

#include "tree/ammo/AmmoMovement.h"

namespace Zorvan::Game {

class CommonRoleBranch;
class RoleSlotAsset;

/// How a companion follows its role, as content sets it.
struct FFaceFollowMovementData {
    /// The companion moves at the speed, in units per second, and by the acceleration faster for each unit that it lags
    /// behind.
    float speed = 0, distanceAcceleration = 0;
    /// The part of the role's body that the companion follows.
    Ptr<RoleSlotAsset> faceSlot;
    static void Describe(RecordBuilder<FFaceFollowMovementData>& record);
};

/// Lets a companion hover beside its role, and change sides when the role turns round. A companion whose role lacks the
/// slot to follow stays where it was spawned.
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
