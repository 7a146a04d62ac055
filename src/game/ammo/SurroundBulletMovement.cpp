/*
 * Moves a bullet by computing its place from a ring center and an angle, so the angle does not
 * build up from small steps. CreateMovement hands the settings to a new leaf. Init then finds the
 * barrel and restores these settings, and Start reads the pivot, the clock and the bullet's slot
 * from that barrel. SetEmitSpeed calls Start again, so it belongs after Init. Without a pivot,
 * Start and Update leave the bullet where it is.
 */
#include "game/ammo/SurroundBulletMovement.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSurroundAmmoMovementDefine, _radius, _followSpeed, _rotateSpeed, _invertRotation, _startAngle,
              _distanceAcceleration, _centerOffset);
ZORVAN_DESCRIBE(SurroundBulletMovementSourceBranch) {
    ZORVAN_OPTIONAL(movement);
    type.Main("movement");
}

namespace {

/// A ring stops when its center is this close to the point that it follows, in units.
constexpr float RingRestDistance = 0.1f;

} // namespace

void SurroundBulletMovementLeaf::Construct() {
    AmmoMovementLeaf::Construct();
    TakeDefine();
}

void SurroundBulletMovementLeaf::TakeDefine() {
    speedValue = defineData._rotateSpeed;
    invertRotationValue = defineData._invertRotation;
    radiusValue = defineData._radius;
    // The ring follows its barrel again until forwardSpeedValue is set after Init.
    forwardSpeedValue = 0;
}

void SurroundBulletMovementLeaf::Init(FProbe* probe) {
    // A probe without a barrel clears the pointer, so that a bullet does not circle the barrel of
    // its previous life.
    barrelPointer = probe ? probe->GetContentAs<BarrelLeaf>() : nullptr;
    AmmoMovementLeaf::Init(probe);
    TakeDefine();
    speedValue = 0; // the barrel sets the speed after this call
    Start(probe);
}

void SurroundBulletMovementLeaf::SetEmitSpeed(float value) {
    speedValue = value;
    Start();
}

void SurroundBulletMovementLeaf::Start(FProbe* probe) {
    const BarrelLeaf* barrel = barrelPointer;
    pivotTransform = barrel && barrel->GetObject() ? &barrel->GetObject()->GetNode() : nullptr;
    if (!pivotTransform) return;
    // Begins with the barrel's clock instead of 0, so a bullet that is fired later joins the ring
    // at the angle that the ring has reached by then.
    time = barrel->machinePointer ? barrel->machinePointer->GetTime() : 0;
    const ChamberLeaf* chamber = barrel->chamberPointer;
    circleCursor = chamber ? chamber->GetBand() : 0;
    // The minimum of 1 prevents a division by zero in the next step. A width of 4 puts the bullets
    // 90 degrees apart.
    circleWidth = chamber ? std::max(chamber->GetWidth(), 1.0f) : 1;
    sliceAngle = 360 / circleWidth;
    startAngle = invertRotationValue ? -defineData._startAngle : defineData._startAngle;
    startPosition = pivotTransform->GetPosition();
    startDirection = pivotTransform->GetRight();
    currentCenterPosition = pivotTransform->ToWorldPoint(defineData._centerOffset);
    // A time step of 0 puts the bullet in its place at once, without moving the center or the
    // clock.
    Update(0, probe);
}

void SurroundBulletMovementLeaf::Update(float deltaTime, FProbe*) {
    if (!pivotTransform) return;
    if (forwardSpeedValue > 0.01f) {
        currentCenterPosition = startPosition + startDirection * (forwardSpeedValue * time);
    } else {
        const Vec2 target = pivotTransform->ToWorldPoint(defineData._centerOffset);
        const float distance = Length(target - currentCenterPosition);
        // The ring catches up faster the further it lags behind. With a follow speed of 1, an
        // acceleration of 0.5 and a distance of 4, it moves (1 + 2) * 0.1 = 0.3 units in 0.1
        // seconds.
        const float step = (defineData._followSpeed + distance * defineData._distanceAcceleration) * deltaTime;
        if (distance > RingRestDistance) currentCenterPosition = MoveTowards(currentCenterPosition, target, step);
    }
    // Inversion mirrors both the slots and the turning direction. In a ring of 4 with start angle
    // 0 and speed 90, slot 1 is at 90 - 90 = 0 degrees after one second. Inverted, it has index 2
    // and is at 180 + 90 = 270 degrees.
    const float index = invertRotationValue ? circleWidth - circleCursor - 1 : circleCursor;
    currentAngle = startAngle + index * sliceAngle + (invertRotationValue ? speedValue : -speedValue) * time;
    const float radians = currentAngle * RadiansPerDegree;
    TransformExtention::SetPosition2D(GetObject()->GetNode(),
                                      currentCenterPosition + radiusValue * Vec2(std::cos(radians), std::sin(radians)));
    time += deltaTime;
}

AmmoMovementLeaf* SurroundBulletMovementSourceBranch::CreateMovement(SkillBranch* owner, FProbe*) {
    auto* leaf = NewOwned<SurroundBulletMovementLeaf>(owner);
    // The settings must be there before ConstructLeaf, because Construct copies the speed,
    // direction and radius from them.
    leaf->defineData = movement;
    owner->ConstructLeaf(leaf);
    return leaf;
}

} // namespace Zorvan::Game
