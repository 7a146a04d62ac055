#pragma once

#include "framework/movement/KinematicMovement.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CommonRoleLeaf;
class FlipbookRoleModelBehaviorLeaf;

/// A factor on the speed of a role, made up of several others. It is 1 plus what each of them differs from 1, and never
/// below 0.
class MoveSpeedScaleExpressLeaf : public ComplexExpressLeaf {
    ZORVAN_CLASS(MoveSpeedScaleExpressLeaf, ComplexExpressLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
};

/// Moves a role. The role follows the player's stick or walks towards a goal, and its body shows that it runs. A role
/// that can't act stands still.
class FlipbookRoleMovementRootBranch : public KinematicMovement {
    ZORVAN_CLASS(FlipbookRoleMovementRootBranch, KinematicMovement)
public:
    CommonRoleLeaf* roleLeaf = nullptr;
    /// The speed of the walk towards a goal, in units a second. 0 without a goal.
    float moveTowardSpeed = 0;

    void Construct();
    void OnFrame() override;

    using KinematicMovement::Move2D;
    /// Moves the role for one frame in the direction of the player's stick, at full speed however far the stick is
    /// pushed.
    void Move2D(Vec2 move);
    /// Starts a walk to the destination at a speed in units a second, and calls back on arrival.
    void MoveTo(Vec2 destination, float moveSpeed, Zorvan::Callback<> stopped = {});
    void Stop();
    /// Begins or ends a dash. During a dash other roles and gaps in the floor don't stop the role.
    void SetDashment(bool on);
    /// Tells whether other roles stop this one.
    bool IsCollisionEnabled() const;

    /// Returns the speed in units a second, with all factors. The speed that is set is the one without them.
    float GetSpeed() const override { return localSpeed * speedScaleAttributeLeaf->GetValue(); }
    void AddSpeedScaler(AttributeLeaf* scaler) { speedScaleAttributeLeaf->AddAttribute(scaler); }
    void RemoveSpeedScaler(AttributeLeaf* scaler) { speedScaleAttributeLeaf->RemoveAttribute(scaler); }

private:
    FloatAttributeLeaf* moveStateLeaf = New<FloatAttributeLeaf>(1.0f);
    MoveSpeedScaleExpressLeaf* speedScaleAttributeLeaf = New<MoveSpeedScaleExpressLeaf>();
    Vec2 destinePosition = Vec2(0);
    Zorvan::Callback<> stoppedAction;

    bool CanMove() const;
    FlipbookRoleModelBehaviorLeaf& GetBody() const;
};

} // namespace Zorvan::Game
