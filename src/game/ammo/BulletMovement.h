#pragma once

#include "tree/ammo/AmmoMovement.h"

namespace Zorvan::Game {

class BarrelLeaf;
class CommonRoleBranch;
class RoleSlotAsset;

/// Straight flight at the speed that the barrel gave.
class FlipbookAmmoMovementLeaf : public AmmoProjectileMovementLeaf {
    ZORVAN_CLASS(FlipbookAmmoMovementLeaf, AmmoProjectileMovementLeaf)
public:
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe = nullptr) override;
    void Stop(FProbe* probe = nullptr) override;
    float GetEmitSpeed() const override { return emitSpeedValue; }
    void SetEmitSpeed(float value) override { emitSpeedValue = value; }
    /// As the ammo itself sees it: (1, 0) is ahead.
    Vec2 directionVector = Vec2(1, 0);

private:
    float emitSpeedValue = 0;
};

/// How fast a companion keeps up, and with which slot of its role.
struct FFaceFollowMovementData {
    /// Units a second, and how many more for each unit that it lags behind.
    float speed = 0, distanceAcceleration = 0;
    Ptr<RoleSlotAsset> faceSlot;
    static void Describe(RecordBuilder<FFaceFollowMovementData>& record);
};

/// Hovers where it was spawned beside a slot of its role, and changes sides with the role's aim. Without such a slot it
/// stays where it is.
class FaceFollowMovementLeaf : public AmmoMovementLeaf {
    ZORVAN_CLASS(FaceFollowMovementLeaf, AmmoMovementLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe = nullptr) override;
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }
    FFaceFollowMovementData movementData;

private:
    Ptr<CommonRoleBranch> role;
    Ptr<Node> followSlot;
    Vec3 followOffset = Vec3(0);
    float speedValue = 0;
};

/// Makes movements that hover beside a role.
class FaceFollowMovementSourceBranch : public AmmoMovementSourceBranch {
    ZORVAN_CLASS(FaceFollowMovementSourceBranch, AmmoMovementSourceBranch)
public:
    AmmoMovementLeaf* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) override;

private:
    FFaceFollowMovementData movement;
};

/// The ring of a circling bullet, as far as no builder says otherwise.
struct FSurroundAmmoMovementDefine {
    float _radius = 1;
    /// Units a second at which the ring's centre follows the barrel, and how many more for each unit that it lags.
    float _followSpeed = 1, _distanceAcceleration = 0;
    /// Degrees a second, until a barrel gives its emit speed; clockwise unless inverted.
    float _rotateSpeed = 150;
    bool _invertRotation = false;
    /// Degrees.
    float _startAngle = 0;
    /// As the barrel's node sees it.
    Vec3 _centerOffset = Vec3(0);
    static void Describe(RecordBuilder<FSurroundAmmoMovementDefine>& record);
};

/// Circles the node of its barrel, in a ring with the other bullets of its volley: the chamber says which place is its
/// own, and the machine's clock how far the ring has turned. Without a barrel it stays where it is.
class SurroundBulletMovementLeaf : public AmmoMovementLeaf {
    ZORVAN_CLASS(SurroundBulletMovementLeaf, AmmoMovementLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Begins anew, and puts the bullet on its ring at once.
    void Start(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe = nullptr) override;
    /// Degrees a second.
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }
    float GetEmitSpeed() const override { return speedValue; }
    /// Also begins anew.
    void SetEmitSpeed(float value) override;

    float radiusValue = 0;
    bool invertRotationValue = false;
    /// Above 0.01 the ring leaves the barrel and travels straight ahead, so many units a second.
    float forwardSpeedValue = 0;
    /// Degrees from the start angle.
    float GetAngleDistance() const { return std::abs(currentAngle - startAngle); }
    void SetDefine(const FSurroundAmmoMovementDefine& value) { defineData = value; }

private:
    Ptr<Node> pivotTransform;
    Ptr<BarrelLeaf> barrelPointer;
    Vec2 currentCenterPosition = Vec2(0), startPosition = Vec2(0), startDirection = Vec2(1, 0);
    float time = 0;
    /// Its place in the ring, how many there are, and the degrees between two.
    float circleCursor = 0, circleWidth = 1, sliceAngle = 0;
    float speedValue = 0;
    float startAngle = 0, currentAngle = 0;
    FSurroundAmmoMovementDefine defineData;

    /// Back to what the define says.
    void TakeDefine();
};

/// Makes movements that circle a barrel.
class SurroundBulletMovementSourceBranch : public AmmoMovementSourceBranch {
    ZORVAN_CLASS(SurroundBulletMovementSourceBranch, AmmoMovementSourceBranch)
public:
    AmmoMovementLeaf* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) override;

private:
    FSurroundAmmoMovementDefine movement;
};

} // namespace Zorvan::Game
