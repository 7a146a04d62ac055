/*
 * Decides when an enemy changes its state. Most transitions are polled: Listen tests sight,
 * distance or the target's life and calls Transit when the condition holds. The hurt transition
 * has no Listen here; it places its pointer in the survive behavior between Init and Clear.
 */
#include "game/roles/enemies/IntellectTransit.h"

#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemySource.h"

namespace Zorvan::Game {

void TargetDetectIntellectTransit::Listen(float, FProbe* probe) {
    if (GetEnemyOf(*this).GetEnemyAim()->IsTargetInSight()) Transit(probe);
}

void HurtIntellectTransit::Init(FProbe* probe) {
    IntellectTransit::Init(probe);
    GetEnemyOf(*this).GetEnemySurvive()->hurtTransitLeaf = this;
}

void HurtIntellectTransit::Clear(FProbe* probe) {
    GetEnemyOf(*this).GetEnemySurvive()->hurtTransitLeaf = nullptr;
    IntellectTransit::Clear(probe);
}

void TargetLostIntellectTransit::Init(FProbe* probe) {
    IntellectTransit::Init(probe);
    ResetTimer();
}

void TargetLostIntellectTransit::Listen(float deltaTime, FProbe* probe) {
    if (GetEnemyOf(*this).GetEnemyAim()->IsTargetInSight()) return ResetTimer();
    lostTimer.Update(deltaTime);
    if (!lostTimer.IsStopped()) return;
    // Restarting the timer before Transit makes the next loss of sight wait the full time again.
    ResetTimer();
    Transit(probe);
}

void TargetLockIntellectTransit::Listen(float, FProbe* probe) {
    const EnemyBranch& enemy = GetEnemyOf(*this);
    const CommonRoleBranch* target = enemy.GetAim()->GetTarget();
    if (!target) return;
    // The comparison uses squares, which saves a root: with a range of 5, a fight begins below 4.5
    // * 4.5 = 20.25 and ends above 5.5 * 5.5 = 30.25.
    const float squared = LengthSquared(target->GetPivotPosition() - enemy.GetPivotPosition());
    if (CheckDistance(squared, enemy.GetEnemySource()->attacker->GetRange()) &&
        enemy.GetEnemyBehavior()->IsControllable())
        Transit(probe);
}

void TargetDeadIntellectTransit::Listen(float, FProbe* probe) {
    const auto* target = Cast<BattleRoleBranch>(GetEnemyOf(*this).GetAim()->GetTarget());
    if (!target || !target->IsAlive()) Transit(probe);
}

} // namespace Zorvan::Game
