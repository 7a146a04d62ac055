#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

/// Base class for behaviours that aim. Every frame, the node `_aimSkill`, which carries the role's wands, is rotated
/// towards the aim.
class AimBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(AimBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// The direction in which the role aims. Its length has no meaning.
    Vec2 aimDirectionVector = Vec2(0);

    void Update(float deltaTime, FProbe* probe) override;

    /// Returns the direction in which the player or the AI steers the role.
    virtual Vec2 GetInputDirection() const { return Vec2(0); }
    virtual void SetInputDirection(Vec2 value) {}
    virtual CommonRoleBranch* GetTarget() const { return nullptr; }
    /// Returns a rotation that points in the given direction. While the body faces left, the rotation is mirrored, so
    /// that pictures are not upside down.
    Quat GetMirrorRotation(Vec2 direction) const;
};

} // namespace Zorvan::Game
