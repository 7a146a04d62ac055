#pragma once

#include "tree/ammo/AmmoMovement.h"

namespace Zorvan::Game {

class BarrelLeaf;

/// The ring on which bullets circle, as content sets it. Builders may change it for a single bullet.
struct FSurroundAmmoMovementDefine {
    /// Units from the centre of the ring to the bullet.
    float _radius = 1;
    /// The ring follows its barrel at the follow speed, in units per second, and by the acceleration faster for each
    /// unit that it lags behind.
    float _followSpeed = 1, _distanceAcceleration = 0;
    /// Degrees per second, clockwise unless the rotation is inverted. An emit speed of the barrel takes the place of
    /// this speed.
    float _rotateSpeed = 150;
    bool _invertRotation = false;
    /// Degrees between the right of the barrel and the first bullet.
    float _startAngle = 0;
    /// The centre of the ring, relative to the barrel's node.
    Vec3 _centerOffset = Vec3(0);
    static void Describe(RecordBuilder<FSurroundAmmoMovementDefine>& record);
};

/// Lets a bullet circle its barrel. The bullets of one volley share a ring: the barrel's chamber tells which place is
/// whose, and the clock of its machine how far the ring has turned. A bullet without a barrel stays where it is.
class SurroundBulletMovementLeaf : public AmmoMovementLeaf {
    ZORVAN_CLASS(SurroundBulletMovementLeaf, AmmoMovementLeaf)
public:
    /// Units from the centre of the ring to the bullet.
    float radiusValue = 0;
    bool invertRotationValue = false;
    /// Units per second at which the ring leaves the barrel and travels straight ahead. At 0.01 or less it follows the
    /// barrel instead.
    float forwardSpeedValue = 0;
    /// The ring with which each life begins.
    FSurroundAmmoMovementDefine defineData;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Begins a new orbit, and puts the bullet on its ring at once.
    void Start(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe = nullptr) override;
    /// Returns the degrees per second at which the ring turns.
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }
    float GetEmitSpeed() const override { return speedValue; }
    /// Sets the speed of the ring in degrees per second, and begins a new orbit.
    void SetEmitSpeed(float value) override;

    /// Returns the degrees between the start of the ring and the bullet. They keep growing beyond a full revolution.
    float GetAngleDistance() const { return std::abs(currentAngle - startAngle); }

private:
    Ptr<Node> pivotTransform;
    Ptr<BarrelLeaf> barrelPointer;
    Vec2 currentCenterPosition = Vec2(0), startPosition = Vec2(0), startDirection = Vec2(1, 0);
    float time = 0;
    /// The bullet's place on the ring, the number of places, and the degrees between two of them.
    float circleCursor = 0, circleWidth = 1, sliceAngle = 0;
    float speedValue = 0;
    float startAngle = 0, currentAngle = 0;

    /// Sets speed, direction and radius back to the values of the define.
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
