#pragma once

#include "framework/movement/KinematicMovement.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CommonRoleLeaf;
class FlipbookRoleModelBehaviorLeaf;

/// A factor on a speed. What each operand lacks of 1 is taken off it, what it has more is added; it never goes below 0.
class MoveSpeedScaleExpressLeaf : public ComplexExpressLeaf {
    ZORVAN_CLASS(MoveSpeedScaleExpressLeaf, ComplexExpressLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
};

/// The legs of a role: they follow the player's stick or walk to a goal, and tell the body that it runs. A role that
/// does not obey stands still.
class FlipbookRoleMovementRootBranch : public KinematicMovement {
    ZORVAN_CLASS(FlipbookRoleMovementRootBranch, KinematicMovement)
public:
    void Construct();
    void OnFrame() override;

    using KinematicMovement::Move2D;
    /// One frame of the player's stick, at full speed however far it is pushed.
    void Move2D(Vec2 move);
    /// Walks from now on, at so many units a second, and calls back on arrival.
    void MoveTo(Vec2 destination, float moveSpeed, Zorvan::Callback<> stopped = {});
    void Stop();
    /// While it is on, only what stops a dash is in the way.
    void SetDashment(bool on);
    /// Whether other roles are in the way.
    bool IsCollisionEnabled() const;

    /// With all scalers; what is set is the speed without them.
    float GetSpeed() const override { return localSpeed * speedScaleAttributeLeaf->GetValue(); }
    void AddSpeedScaler(AttributeLeaf* scaler) { speedScaleAttributeLeaf->AddAttribute(scaler); }
    void RemoveSpeedScaler(AttributeLeaf* scaler) { speedScaleAttributeLeaf->RemoveAttribute(scaler); }

    CommonRoleLeaf* roleLeaf = nullptr;
    /// 0 while it has no goal.
    float moveTowardSpeed = 0;

private:
    FloatAttributeLeaf* moveStateLeaf = New<FloatAttributeLeaf>(1.0f);
    MoveSpeedScaleExpressLeaf* speedScaleAttributeLeaf = New<MoveSpeedScaleExpressLeaf>();
    Vec2 destinePosition = Vec2(0);
    Zorvan::Callback<> stoppedAction;

    bool CanMove() const;
    FlipbookRoleModelBehaviorLeaf& GetBody() const;
};

} // namespace Zorvan::Game
