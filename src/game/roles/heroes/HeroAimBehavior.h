#pragma once

#include "game/roles/AimBehavior.h"
#include "game/roles/StateCounter.h"

namespace Zorvan::Game {

class EnemyBranch;

/// Aims at the nearest enemy. Without an enemy, or while a pose controls the aim, it aims where the stick points.
class HeroAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(HeroAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return inputDirectionVector; }
    void SetInputDirection(Vec2 value) override { inputDirectionVector = value; }
    CommonRoleBranch* GetTarget() const override;

    // While at least one controller was added, the aim follows the stick.
    void AddAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, true); }
    void RemoveAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, false); }
    /// Returns the direction in which the hero looks, with length 1. That is the aim or, between fights, the way to the
    /// room's chest or gate.
    Vec2 GetStareDirection() const;

private:
    Vec2 inputDirectionVector = Vec2(1, 0), stareDirectionVector = Vec2(1, 0);
    Ptr<EnemyBranch> aimEnemyTargetBranch;
    StateCounter aimControlContainer;
};

} // namespace Zorvan::Game
