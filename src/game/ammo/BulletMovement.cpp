/*
 * Moves ammo in three ways: straight ahead, beside a slot of a role, or round a barrel in a ring.
 * The two source branches copy their authored settings into a new leaf and then construct it. For
 * the followers, Init finds what to follow and Update then places the node. Both catch up by one
 * rule: a base speed plus an extra for each unit of lag, with a small rest distance in which they
 * stay put.
 */
#include "game/ammo/BulletMovement.h"

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "game/roles/CommonRole.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFaceFollowMovementData, speed, distanceAcceleration, faceSlot);
ZORVAN_DESCRIBE(FaceFollowMovementSourceBranch) {
    ZORVAN_OPTIONAL(movement);
    type.Main("movement");
}
ZORVAN_RECORD(FSurroundAmmoMovementDefine, _radius, _followSpeed, _rotateSpeed, _invertRotation, _startAngle,
              _distanceAcceleration, _centerOffset);
ZORVAN_DESCRIBE(SurroundBulletMovementSourceBranch) {
    ZORVAN_OPTIONAL(movement);
    type.Main("movement");
}

namespace {

/// A follower that is nearer than this, in units, has reached what it follows.
constexpr float FollowerRestDistance = 0.1f;

} // namespace

void FlipbookAmmoMovementLeaf::Init(FProbe* probe) {
    AmmoProjectileMovementLeaf::Init(probe);
    directionVector = Vec2(1, 0);
}

void FlipbookAmmoMovementLeaf::Play(FProbe* probe) {
    AmmoProjectileMovementLeaf::Play(probe);
    // SetEmitSpeed only stores its value; it takes effect here, so a change during flight waits
    // for the next Play.
    SetSpeed(emitSpeedValue);
}

void FlipbookAmmoMovementLeaf::Update(float deltaTime, FProbe*) {
    if (GetSpeed() != 0) ProjectileMove(Vec3(directionVector * GetSpeed() * deltaTime, 0));
}

void FlipbookAmmoMovementLeaf::Stop(FProbe* probe) {
    AmmoProjectileMovementLeaf::Stop(probe);
    SetSpeed(0);
}

void FaceFollowMovementLeaf::Construct() {
    AmmoMovementLeaf::Construct();
    speedValue = movementData.speed;
}

void FaceFollowMovementLeaf::Init(FProbe* probe) {
    AmmoMovementLeaf::Init(probe);
    role = Cast<CommonRoleBranch>(GetSkillObject()->GetRoleObject());
    followSlot = role ? role->GetSlotNode(movementData.faceSlot.Get()) : nullptr;
    // Taken once, from where the node stands now, so the ammo must be at its spawn point before
    // Init.
    if (followSlot) followOffset = GetObject()->GetNode().GetPosition() - followSlot->GetPosition();
}

void FaceFollowMovementLeaf::Update(float deltaTime, FProbe*) {
    if (!followSlot) return;
    const float aim = role->GetAim()->aimDirectionVector.x;
    // The offset counts as the one for an aim to the right: (2, 1) becomes (-2, 1) when the role
    // aims left.
    const Vec2 target =
        Vec2(followSlot->GetPosition()) + Vec2(aim > 0 ? followOffset.x : -followOffset.x, followOffset.y);
    Node& node = GetObject()->GetNode();
    const Vec2 position = node.GetPosition();
    const float distance = Length(target - position);
    if (distance <= FollowerRestDistance) return;
    // With speed 2, acceleration 0.5 and a lag of 4 units this is 4 units a second, or 0.4 in a
    // step of 0.1 seconds.
    const float step = (speedValue + distance * movementData.distanceAcceleration) * deltaTime;
    TransformExtention::SetPosition2D(node, MoveTowards(position, target, step));
    node.SetRotation(FromEuler(Vec3(0, aim < 0 ? 180 : 0, 0)));
}

AmmoMovementLeaf* FaceFollowMovementSourceBranch::CreateMovement(SkillBranch* owner, FProbe*) {
    auto* leaf = NewOwned<FaceFollowMovementLeaf>(owner);
    // Construct copies the speed out of movementData, so the data must be set before
    // ConstructLeaf.
    leaf->movementData = movement;
    owner->ConstructLeaf(leaf);
    return leaf;
}

void SurroundBulletMovementLeaf::Construct() {
    AmmoMovementLeaf::Construct();
    TakeDefine();
}

void SurroundBulletMovementLeaf::TakeDefine() {
    speedValue = defineData._rotateSpeed;
    invertRotationValue = defineData._invertRotation;
    radiusValue = defineData._radius;
    forwardSpeedValue = 0;
}

void SurroundBulletMovementLeaf::Init(FProbe* probe) {
    barrelPointer = probe ? probe->GetContentAs<BarrelLeaf>() : nullptr;
    AmmoMovementLeaf::Init(probe);
    TakeDefine(); // the base has set the speed to 0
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
    // The machine's clock, not the bullet's own age, sets the phase, so bullets fired at different
    // moments keep their places in one ring.
    time = barrel->machinePointer ? barrel->machinePointer->GetTime() : 0;
    const ChamberLeaf* chamber = barrel->chamberPointer;
    circleCursor = chamber ? chamber->GetBand() : 0;
    // At least 1, so that the division below never divides by zero; a width of 4 gives slices of
    // 90 degrees.
    circleWidth = chamber ? std::max(chamber->GetWidth(), 1.0f) : 1;
    sliceAngle = 360 / circleWidth;
    startAngle = invertRotationValue ? -defineData._startAngle : defineData._startAngle;
    startPosition = pivotTransform->GetPosition();
    startDirection = pivotTransform->GetRight();
    currentCenterPosition = pivotTransform->ToWorldPoint(defineData._centerOffset);
    Update(0, probe);
}

void SurroundBulletMovementLeaf::Update(float deltaTime, FProbe*) {
    if (!pivotTransform) return;
    if (forwardSpeedValue > 0.01f) {
        // Worked out afresh from the start, so this case needs no previous centre and ignores
        // where the barrel goes.
        currentCenterPosition = startPosition + startDirection * (forwardSpeedValue * time);
    } else {
        const Vec2 target = pivotTransform->ToWorldPoint(defineData._centerOffset);
        const float distance = Length(target - currentCenterPosition);
        const float step = (defineData._followSpeed + distance * defineData._distanceAcceleration) * deltaTime;
        if (distance > FollowerRestDistance) currentCenterPosition = MoveTowards(currentCenterPosition, target, step);
    }
    // An inverted ring counts from the other end: in a ring of 4, place 0 becomes 3.
    const float index = invertRotationValue ? circleWidth - circleCursor - 1 : circleCursor;
    // With start angle 0, 4 places, place 1, speed 150 and time 0.2 this is 0 + 90 - 30 = 60
    // degrees; inverted it is 180 + 30 = 210.
    currentAngle = startAngle + index * sliceAngle + (invertRotationValue ? speedValue : -speedValue) * time;
    const float radians = currentAngle * RadiansPerDegree;
    TransformExtention::SetPosition2D(GetObject()->GetNode(),
                                      currentCenterPosition + radiusValue * Vec2(std::cos(radians), std::sin(radians)));
    time += deltaTime;
}

AmmoMovementLeaf* SurroundBulletMovementSourceBranch::CreateMovement(SkillBranch* owner, FProbe*) {
    auto* leaf = NewOwned<SurroundBulletMovementLeaf>(owner);
    leaf->defineData = movement;
    owner->ConstructLeaf(leaf);
    return leaf;
}

} // namespace Zorvan::Game
