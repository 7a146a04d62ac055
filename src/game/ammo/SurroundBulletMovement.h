#pragma once

#include "tree/ammo/AmmoMovement.h"

namespace Zorvan::Game {

class BarrelLeaf;

/// The ring on which bullets circle, as content sets it. A SurroundBulletBuilderLeaf can give its bullets another ring.
struct FSurroundAmmoMovementDefine {
    /// The distance from the center of the ring to the bullet, in units.
    float _radius = 1;
    /// The ring follows its barrel at a speed of _followSpeed + _distanceAcceleration * distance, in units per second.
    /// Here, distance is how far the ring is from its place at the barrel, in units.
    float _followSpeed = 1, _distanceAcceleration = 0;
    /// Has no effect. The barrel's emit speed is the rotation of the ring in degrees per second, and without one the
    /// ring stands still.
    float _rotateSpeed = 150;
    bool _invertRotation = false;
    /// The angle of the first bullet on the ring, in degrees. 0 is to the right of the center.
    float _startAngle = 0;
    /// The center of the ring, relative to the barrel's node.
    Vec3 _centerOffset = Vec3(0);
    static void Describe(RecordBuilder<FSurroundAmmoMovementDefine>& record);
};

/// Makes a bullet circle around its barrel. The bullets of one volley are evenly distributed on a ring. The index of a
/// bullet in its volley determines its place, and the time of the barrel's ticker determines how far the ring has
/// turned. A bullet without a barrel does not move.
class SurroundBulletMovementLeaf : public AmmoMovementLeaf {
    ZORVAN_CLASS(SurroundBulletMovementLeaf, AmmoMovementLeaf)
public:
    /// The distance from the center of the ring to the bullet, in units.
    float radiusValue = 0;
    bool invertRotationValue = false;
    /// The speed with which the ring flies straight ahead, in units per second. If 0.01 or less, the ring follows its
    /// barrel.
    float forwardSpeedValue = 0;
    /// The settings from content. The bullet begins each of its lives with these values.
    FSurroundAmmoMovementDefine defineData;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Begins a new orbit and moves the bullet to its place on the ring.
    void Start(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe = nullptr) override;
    /// Returns the speed of the ring in degrees per second.
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }
    float GetEmitSpeed() const override { return speedValue; }
    /// Sets the speed of the ring in degrees per second, and begins a new orbit.
    void SetEmitSpeed(float value) override;

    /// Returns the angle between the ring's start angle and the bullet, in degrees. The angle includes full turns, so
    /// it can be above 360.
    float GetAngleDistance() const { return std::abs(currentAngle - startAngle); }

private:
    Ptr<Node> pivotTransform;
    Ptr<BarrelLeaf> barrelPointer;
    Vec2 currentCenterPosition = Vec2(0), startPosition = Vec2(0), startDirection = Vec2(1, 0);
    float time = 0;
    /// The index of the bullet's place on the ring, the number of places, and the angle between two places in degrees.
    float circleCursor = 0, circleWidth = 1, sliceAngle = 0;
    float speedValue = 0;
    float startAngle = 0, currentAngle = 0;

    /// Resets the speed, the direction and the radius to the values in defineData.
    void TakeDefine();
};

/// Creates the movement of bullets that circle their barrel.
class SurroundBulletMovementSourceBranch : public AmmoMovementSourceBranch {
    ZORVAN_CLASS(SurroundBulletMovementSourceBranch, AmmoMovementSourceBranch)
public:
    AmmoMovementLeaf* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) override;

private:
    FSurroundAmmoMovementDefine movement;
};

} // namespace Zorvan::Game
