#pragma once

#include "game/roles/AimBehavior.h"

namespace Zorvan::Game {

class HeroBranch;

/// Aims at the hero, whom an enemy sees within a cone around its aim.
class EnemyAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(EnemyAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return aimDirectionVector; }
    void SetInputDirection(Vec2 value) override { aimDirectionVector = value; }
    /// Returns the hero, whether the enemy sees it or not, and whether it is alive or not.
    CommonRoleBranch* GetTarget() const override;
    bool IsTargetInSight() const { return targetInSight; }

private:
    Ptr<HeroBranch> aimHeroTargetBranch;
    bool targetInSight = false;
};

} // namespace Zorvan::Game
