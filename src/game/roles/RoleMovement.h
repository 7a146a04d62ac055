#pragma once

#include "framework/movement/KinematicMovement.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CommonRoleLeaf;
class FlipbookRoleModelBehaviorLeaf;

/// Combines several factors for the speed of a role into one, by adding their differences from 1. For example, 0.8 and
/// 0.5 give 1 - 0.2 - 0.5 = 0.3. The result is never below 0.
class MoveSpeedScaleExpressLeaf : public ComplexExpressLeaf {
    ZORVAN_CLASS(MoveSpeedScaleExpressLeaf, ComplexExpressLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
};

/// Moves a role in the direction of the player's stick or towards a destination. While the role moves, its body plays
/// the run animation. A role that cannot act stands still.
class FlipbookRoleMovementRootBranch : public KinematicMovement {
    ZORVAN_CLASS(FlipbookRoleMovementRootBranch, KinematicMovement)
public:
    CommonRoleLeaf* roleLeaf = nullptr;
    /// The speed of the walk that MoveTo has started, in units per second. 0 if the role is not walking to a
    /// destination.
    float moveTowardSpeed = 0;

    void Construct();
    void OnFrame() override;

    using KinematicMovement::Move2D;
    /// Moves the role for one frame in the direction of the player's stick. The speed does not depend on how far the
    /// stick is pushed.
    void Move2D(Vec2 move);
    /// Starts a walk to `destination`. `moveSpeed` is in units per second. Calls `stopped` when the role arrives.
    void MoveTo(Vec2 destination, float moveSpeed, Zorvan::Callback<> stopped = {});
    void Stop();
    /// Starts or ends a dash. During a dash, only obstacles in the layers of GetDashLayerMask stop the role.
    void SetDashment(bool on);
    /// Returns true if this role cannot walk through other roles at the moment.
    bool IsCollisionEnabled() const;

    /// Returns the speed in units per second, including all factors. SetSpeed sets the speed without these factors.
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
