/*
 * Moves a role in two ways that share one speed value and one run-animation cause. Stick input is
 * normalized and applied for one frame, while MoveTo only stores a target that OnFrame then steps
 * towards until the role is close enough. Both do nothing while the role is not controllable, so a
 * stored walk resumes afterwards.
 */
#include "game/roles/RoleMovement.h"

#include "engine/core/Describe.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FlipbookRoleMovementRootBranch);

float MoveSpeedScaleExpressLeaf::GetValue(FProbe* probe) {
    float shortfall = 0;
    for (AttributeLeaf* scaler : attributeList)
        if (scaler) shortfall += 1 - scaler->GetValue(probe);
    return std::max(0.0f, 1 - shortfall);
}

// SetDashment reads roleLeaf without a check, so roleLeaf must be set before this call.
void FlipbookRoleMovementRootBranch::Construct() { SetDashment(false); }

void FlipbookRoleMovementRootBranch::Move2D(Vec2 move) {
    if (!CanMove()) return;
    constexpr float DeadZone = 0.00001f;
    const bool hasInput = LengthSquared(move) >= DeadZone * DeadZone;
    if (hasInput) {
        move = Normalized(move);
        roleLeaf->GetAim()->SetInputDirection(move);
        GetBody().SetMoveSpeed(GetSpeed());
    }
    GetBody().SetMoveState(moveStateLeaf, hasInput);
    Move2D(move, GetSpeed());
}

void FlipbookRoleMovementRootBranch::MoveTo(Vec2 destination, float moveSpeed, Zorvan::Callback<> stopped) {
    destinePosition = destination;
    moveTowardSpeed = moveSpeed;
    stoppedAction = std::move(stopped);
    GetBody().SetMoveSpeed(moveSpeed);
}

void FlipbookRoleMovementRootBranch::OnFrame() {
    if (moveTowardSpeed <= 0.01f || !CanMove()) return;
    // The square of 0.2 units, which avoids a square root in the distance test.
    constexpr float ArrivalSquared = 0.04f;
    if (LengthSquared(Vec2(roleLeaf->slotsData->_body->GetPosition()) - destinePosition) > ArrivalSquared) {
        GetBody().SetMoveState(moveStateLeaf, true);
        StepMove2D(destinePosition, moveTowardSpeed);
        return;
    }
    // Taking the callback out first lets it store a new one through MoveTo without being
    // overwritten.
    const Zorvan::Callback<> arrived = std::exchange(stoppedAction, {});
    Stop(); // before the callback, which may start the next walk
    arrived();
}

void FlipbookRoleMovementRootBranch::Stop() {
    moveTowardSpeed = 0;
    GetBody().SetMoveState(moveStateLeaf, false);
}

void FlipbookRoleMovementRootBranch::SetDashment(bool on) {
    const CommonRoleBehaviorLeaf* behavior = roleLeaf->GetCommonRoleBehavior();
    SetLayerMask(on ? behavior->GetDashLayerMask() : behavior->GetMoveLayerMask());
}

bool FlipbookRoleMovementRootBranch::IsCollisionEnabled() const {
    return (GetLayerMask() & CommonRoleBehaviorLeaf::RoleLayer) != 0;
}

bool FlipbookRoleMovementRootBranch::CanMove() const {
    return roleLeaf && roleLeaf->GetCommonRoleBehavior()->IsControllable();
}

FlipbookRoleModelBehaviorLeaf& FlipbookRoleMovementRootBranch::GetBody() const { return *roleLeaf->GetBodyBehavior(); }

} // namespace Zorvan::Game
