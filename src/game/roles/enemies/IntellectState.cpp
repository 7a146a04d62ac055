/*
 * Carries out the states of an enemy: walking around, following its target and attacking. Patrol
 * and chase share a base class that asks GetNextPoint for a new goal whenever the turn timer has
 * stopped, so they differ only in that point and in their settings. The fight uses its timer in
 * the same way to start attacks with the wand that fightContext selects. Settings must be assigned
 * before Construct, which reads them unchecked.
 */
#include "game/roles/enemies/IntellectState.h"

#include "engine/core/Describe.h"
#include "framework/basics/GeometryFunction.h"
#include "game/items/wands/EnemyWand.h"
#include "game/roles/enemies/Enemy.h"
#include "game/stats/WandStatistic.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPatrolIntellectData, _radius, _moveScale, _moveScaleHigh, _turnPeriod, _turnPeriodHigh, imprison);
ZORVAN_RECORD(FChaseIntellectData, _moveScale, _moveScaleHigh, _turnPeriod, _turnPeriodHigh);
ZORVAN_RECORD(FFightIntellectData, delay, delayHigh, breakDuration);
ZORVAN_RECORD(FRetreatIntellectData, range, speed);

EnemyBranch& GetEnemyOf(const Leaf& leaf) { return *Cast<EnemyBranch>(leaf.GetObject()); }

RandFloat GetCooldownOf(const EnemyWandLeaf* wand) {
    const FEnemyWandStatisticDefine* statistic = wand ? wand->GetWandData()->GetStatistic() : nullptr;
    // Without a statistic the cooldown is the largest float, so a timer reset to it practically
    // never runs out.
    return statistic ? statistic->GetCooldownRand() : RandFloat(std::numeric_limits<float>::max());
}

void DungeonMoveToIntellectStateBase::Construct() {
    IntellectState::Construct();
    movementBranch = GetEnemyOf(*this).movement;
}

void DungeonMoveToIntellectStateBase::Clear(FProbe* probe) {
    IntellectState::Clear(probe);
    turnTimer.Reset();
}

void DungeonMoveToIntellectStateBase::Update(float deltaTime, FProbe* probe) {
    IntellectState::Update(deltaTime, probe);
    if (!turnTimer.IsStopped()) return;
    turnTimer.Reset();
    MoveToNextPoint();
}

void DungeonMoveToIntellectStateBase::Exit(FProbe* probe) {
    IntellectState::Exit(probe);
    // Otherwise the movement would keep its last goal in the next state, and the enemy would walk
    // on during a fight.
    movementBranch->Stop();
}

void DungeonMoveToIntellectStateBase::MoveToNextPoint() {
    const EnemyBranch& enemy = GetEnemyOf(*this);
    const Vec2 position(enemy._slots._body->GetPosition());
    const Vec2 nextPoint = GetNextPoint(position);
    // The factor is fetched anew for each goal. A speed of 4 and a factor of 1.5 give 6.
    movementBranch->MoveTo(nextPoint, movementBranch->GetSpeed() * moveScale.Get());
    enemy.GetAim()->SetInputDirection(nextPoint - position);
}

void PatrolIntellectState::Construct() {
    DungeonMoveToIntellectStateBase::Construct();
    moveScale = {patrolData->_moveScale, patrolData->_moveScaleHigh};
    turnTimer.periodValue = {patrolData->_turnPeriod, patrolData->_turnPeriodHigh};
}

void PatrolIntellectState::Init(FProbe* probe) {
    DungeonMoveToIntellectStateBase::Init(probe);
    constexpr float FirstWalk = 0.5f;
    // Replaces the turn period for the first walk only. Later resets use the period again.
    turnTimer.Reset(FirstWalk);
}

Vec2 PatrolIntellectState::GetNextPoint(Vec2 position) {
    // An imprisoned enemy picks its points around the origin and so stays in one area. Otherwise
    // the area moves along with the enemy, which can wander off step by step.
    return GeometryFunction::RandomPointInRect(patrolData->imprison ? Vec2(0) : position, Vec2(patrolData->_radius));
}

void ChaseIntellectState::Construct() {
    DungeonMoveToIntellectStateBase::Construct();
    moveScale = {chaseData->_moveScale, chaseData->_moveScaleHigh};
    turnTimer.periodValue = {chaseData->_turnPeriod, chaseData->_turnPeriodHigh};
}

void ChaseIntellectState::Init(FProbe* probe) {
    DungeonMoveToIntellectStateBase::Init(probe);
    turnTimer.Reset();
}

Vec2 ChaseIntellectState::GetNextPoint(Vec2 position) {
    const CommonRoleBranch* target = GetEnemyOf(*this).GetAim()->GetTarget();
    // Without a target the enemy stays where it is, and the direction passed to its aim is zero.
    return target ? Vec2(target->_slots._body->GetPosition()) : position;
}

void FightIntellectState::Construct() {
    IntellectState::Construct();
    attackTimer.periodValue = GetCooldownOf(GetEnemyOf(*this).GetEnemyFight()->GetAttacker());
}

void FightIntellectState::Init(FProbe* probe) {
    IntellectState::Init(probe);
    attackTimer.Reset(thisData->RandDelay());
}

void FightIntellectState::Enter(FProbe* probe) {
    IntellectState::Enter(probe);
    // The first attack after entering waits for this delay. The following ones wait for the wand's
    // cooldown.
    attackTimer.Reset(thisData->RandDelay());
}

void FightIntellectState::Update(float deltaTime, FProbe* probe) {
    IntellectState::Update(deltaTime, probe);
    EnemyBranch& enemy = GetEnemyOf(*this);
    // The aim follows the target only between attacks, so an attack keeps the direction in which
    // it began.
    if (!enemy.GetFight()->IsAttacking(fightContext)) UpdateAim(&enemy);
    if (!attackTimer.IsStopped()) return;
    // Reset before the attack starts, so the cooldown includes the attack's own duration.
    attackTimer.Reset();
    enemy.GetFight()->StartAttack(fightContext);
}

void FightIntellectState::Exit(FProbe* probe) {
    IntellectState::Exit(probe);
    attackTimer.Reset();
}

void FightIntellectState::Hurt(FProbe*) {
    FightBehaviorLeaf* fight = GetEnemyOf(*this).GetFight();
    const bool isAttacking = fight->IsAttacking(fightContext);
    // An interrupted attack costs the whole break. Between attacks a hit can only lengthen the
    // wait: with a break of 1, a remaining 0.4 becomes 1, but a remaining 2 stays.
    if (isAttacking || thisData->breakDuration > attackTimer.GetRemain()) attackTimer.Reset(thisData->breakDuration);
    if (isAttacking) fight->StopAttack(fightContext);
}

void FightIntellectState::UpdateAim(EnemyBranch* enemy) {
    // If there is no target, the last aim is kept.
    if (const CommonRoleBranch* target = enemy->GetAim()->GetTarget())
        enemy->GetAim()->aimDirectionVector = target->GetPivotPosition() - enemy->GetPivotPosition();
}

} // namespace Zorvan::Game
