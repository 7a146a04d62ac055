#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

/// The base of the behaviours that aim. In every frame the role's aim slot, at which its wands hang, is turned towards
/// the aim.
class AimBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(AimBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// The direction of the aim, with any length.
    Vec2 aimDirectionVector = Vec2(0);

    void Update(float deltaTime, FProbe* probe) override;

    /// Returns the direction in which the player or the role's mind steers.
    virtual Vec2 GetInputDirection() const { return Vec2(0); }
    virtual void SetInputDirection(Vec2 value) {}
    virtual CommonRoleBranch* GetTarget() const { return nullptr; }
    /// Returns the rotation towards a direction. It is mirrored while the body faces left, so that nothing stands on
    /// its head.
    Quat GetMirrorRotation(Vec2 direction) const;
};

} // namespace Zorvan::Game
