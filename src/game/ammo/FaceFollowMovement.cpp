/*
 * Makes a companion keep its place beside a slot of its role and change sides when the role turns
 * its aim. The source hands over the data before construction, since Construct copies the speed
 * from it; Init then records slot and offset for Update.
 */
#include "game/ammo/FaceFollowMovement.h"

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFaceFollowMovementData, speed, distanceAcceleration, faceSlot);
ZORVAN_DESCRIBE(FaceFollowMovementSourceBranch) {
    ZORVAN_OPTIONAL(movement);
    type.Main("movement");
}

namespace {

/// The companion stops at this distance from its place, in units.
constexpr float CompanionRestDistance = 0.1f;

} // namespace

void FaceFollowMovementLeaf::Construct() {
    AmmoMovementLeaf::Construct();
    speedValue = movementData.speed;
}

void FaceFollowMovementLeaf::Init(FProbe* probe) {
    AmmoMovementLeaf::Init(probe);
    role = Cast<CommonRoleBranch>(GetSkillObject()->GetRoleObject());
    followSlot = role ? role->GetSlotNode(movementData.faceSlot.Get()) : nullptr;
    // The companion's position at this moment defines its place for a role that aims right.
    if (followSlot) followOffset = GetObject()->GetNode().GetPosition() - followSlot->GetPosition();
}

void FaceFollowMovementLeaf::Update(float deltaTime, FProbe*) {
    // Without a role or a slot, the companion stays where it is.
    if (!followSlot) return;
    const float aim = role->GetAim()->aimDirectionVector.x;
    const Vec2 target =
        Vec2(followSlot->GetPosition()) + Vec2(aim > 0 ? followOffset.x : -followOffset.x, followOffset.y);
    Node& node = GetObject()->GetNode();
    const Vec2 position = node.GetPosition();
    const float distance = Length(target - position);
    if (distance <= CompanionRestDistance) return;
    // The companion hurries when it is far behind: speed 2, acceleration 3 and distance 4 give 14
    // units per second, or 0.28 in a frame of 0.02 seconds.
    const float step = (speedValue + distance * movementData.distanceAcceleration) * deltaTime;
    TransformExtention::SetPosition2D(node, MoveTowards(position, target, step));
    node.SetRotation(FromEuler(Vec3(0, aim < 0 ? 180 : 0, 0)));
}

AmmoMovementLeaf* FaceFollowMovementSourceBranch::CreateMovement(SkillBranch* owner, FProbe*) {
    auto* leaf = NewOwned<FaceFollowMovementLeaf>(owner);
    leaf->movementData = movement;
    owner->ConstructLeaf(leaf);
    return leaf;
}

} // namespace Zorvan::Game
