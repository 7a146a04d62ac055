/*
 * Refreshes an enemy's target and its view of the hero before the base class updates the aim, so
 * that the base update works with this frame's values.
 */
#include "game/roles/enemies/EnemyAimBehavior.h"

#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemySource.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

void EnemyAimBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    PreUpdateAim();
    AimBehaviorLeaf::Update(deltaTime, probe);
}

void EnemyAimBehaviorLeaf::PreUpdateAim() {
    const EnemyBranch& enemy = *Cast<EnemyBranch>(GetObject());
    HeroBranch* hero = HeroBranch::Get();
    aimHeroTargetBranch = hero;
    // Sight needs a living hero. The offset points from the enemy to the hero, and is tested
    // against the current aim direction.
    targetInSight =
        hero && hero->IsAlive() &&
        enemy.GetEnemySource()->_sight.Sees(aimDirectionVector, hero->GetPivotPosition() - enemy.GetPivotPosition());
}

CommonRoleBranch* EnemyAimBehaviorLeaf::GetTarget() const { return aimHeroTargetBranch.Get(); }

} // namespace Zorvan::Game
