#pragma once

#include "game/roles/AimBehavior.h"

namespace Zorvan::Game {

class HeroBranch;

/// The aim of an enemy. It also checks every frame whether the enemy can see the hero.
class EnemyAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(EnemyAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return aimDirectionVector; }
    void SetInputDirection(Vec2 value) override { aimDirectionVector = value; }
    /// Returns the hero, even if he is dead or out of the enemy's sight. Returns null if there is no hero.
    CommonRoleBranch* GetTarget() const override;
    bool IsTargetInSight() const { return targetInSight; }

private:
    Ptr<HeroBranch> aimHeroTargetBranch;
    bool targetInSight = false;
};

} // namespace Zorvan::Game
