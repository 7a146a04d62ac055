/*
 * Decides what a monster or servant does in its present AI state, and when it changes to another.
 * Init enters a behaviour in the controller's table, and SetState then starts and stops it. A
 * wandering or seeking monster that finds a target chases it, a chasing one attacks once in range,
 * and a warrior returns to the chase or to wandering. AIUpdate also reaches inactive behaviours,
 * so the Update functions test `active`; the attack cooldown counts down before that test.
 */
#include "earlier/monsters/AIBehaviour.h"

#include <array>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/monsters/BattleCharacterAIController.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/GeometryFunction.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WanderAIBehaviour, _moveSpeed, _turnSpan, _radius);
ZORVAN_FIELDS(ChaseAIBehaviour, _moveSpeed, _turnSpan);
ZORVAN_FIELDS(SeekAIBehaviour, _moveSpeed);
ZORVAN_FIELDS(AttackAIBehaviour, _startAttackDelay, _attackCooldown);
ZORVAN_FIELDS(WarriorAttackAIBehaviour, _lostDistance, _escapeMoveSpeed, _eacapeBeginDistance);

void AIBehaviour::Init(BattleCharacterAIController& newController) {
    controller = &newController;
    newController.Register(*this);
}

std::string_view AIBehaviour::ToString() const {
    // The order must match the values of AIState, because the state is the index: chase is 2 and
    // gives Names[2].
    constexpr std::array<std::string_view, 5> Names = {"none", "wander", "chase", "seek", "attack"};
    return Names[static_cast<std::size_t>(GetState())];
}

BattleCharacter& AIBehaviour::GetOwner() const { return *controller->pawn; }
ProxySkill& AIBehaviour::GetBody() const { return *GetOwner().proxySkill; }

void AIBehaviour::AIUpdate() {
    if (controller) Update();
}

void AIBehaviour::AIStart() {
    active = true;
    Start();
}

void AIBehaviour::AIStop() {
    active = false;
    // WarriorAIController::Stop calls AIStop for behaviours that aren't active too. The Stop
    // functions use the controller, which is null until Init.
    if (controller) Stop();
}

bool TurnClock::Tick(const RandFloat& span) {
    // With a nextSpan of 2 and frames of 0.5 seconds, time is 0.5 after a due call and 2.5 after
    // four more, so the fifth is due. The comparison is strict: at exactly 2 the turn still waits.
    const bool isDue = time > nextSpan;
    if (isDue) {
        time = 0;
        nextSpan = span.Get();
    }
    time += Time::GetDelta();
    return isDue;
}

// Wandering.

void WanderAIBehaviour::Start() { controller->Cancel(); }
void WanderAIBehaviour::Stop() { controller->StopMove(); }

void WanderAIBehaviour::Update() {
    if (!active) return;
    Turn();
    if (GetBody().GetTarget()) controller->SetState(AIState::chase);
}

void WanderAIBehaviour::Turn() {
    if (turnClock.Tick(_turnSpan)) Wander();
}

void WanderAIBehaviour::Wander() {
    const Vec2 point = GeometryFunction::RandomPointInRect(GetOwner().GetNode().GetPosition(), Vec2(_radius));
    controller->SetMoveSpeed(_moveSpeed.Get());
    controller->MoveTo(Vec3(point, 0), true);
}

// Chasing.

void ChaseAIBehaviour::Start() { controller->Cancel(); }
void ChaseAIBehaviour::Stop() { controller->StopMove(); }

void ChaseAIBehaviour::Update() {
    if (!active) return;
    Turn();
    // CheckAttackRange is also false without a target, so the second test is needed to tell a lost
    // target from a distant one.
    if (controller->CheckAttackRange(0))
        controller->SetState(AIState::attack);
    else if (!GetBody().GetTarget())
        controller->SetState(AIState::wander);
}

void ChaseAIBehaviour::Turn() {
    if (turnClock.Tick(_turnSpan)) Chase(_moveSpeed.Get());
}

void ChaseAIBehaviour::Chase(float speed) {
    const Skill* target = GetBody().GetTarget();
    if (!target) return;
    controller->SetMoveSpeed(speed);
    // The goal is the target's position at this moment. The monster keeps walking there until the
    // clock is due again, even if the target moves on.
    controller->MoveTo(target->GetNode().GetPosition(), true);
}

// Seeking.

void SeekAIBehaviour::Start() {
    controller->SetMoveSpeed(_moveSpeed.Get());
    controller->MoveTo(seekPoint, true);
}

void SeekAIBehaviour::Update() {
    if (!active) return;
    // Besides arrival, NotifyCollide clears `moving`, so a monster stopped by a wall gives up the
    // search and wanders.
    if (GetBody().GetTarget())
        controller->SetState(AIState::chase);
    else if (!controller->moving)
        controller->SetState(AIState::wander);
}

// Attacking.

void AttackAIBehaviour::Start() {
    // A cooldown that is still running is kept, so leaving and entering the state again doesn't
    // shorten it. The start delay only applies when less than 0.01 seconds remain.
    if (nextAttackTime < 0.01f) nextAttackTime = _startAttackDelay.Get();
}

void AttackAIBehaviour::Stop() { controller->Cancel(); }

bool AttackAIBehaviour::IsBusy() const { return GetBody().IsCasting() || GetBody().IsStun(); }

void AttackAIBehaviour::Update() {
    if (!IsBusy()) nextAttackTime -= Time::GetDelta();
    if (!active) return;
    controller->AimTarget();
    AttackIfDue();
}

void AttackAIBehaviour::AttackIfDue() {
    if (nextAttackTime >= 0) return;
    controller->Use(0);
    // The cooldown starts again whatever Use returns.
    nextAttackTime = _attackCooldown.Get();
}

// With an attackRange of 3 and a _lostDistance of 1, the chase ends within 3 units, but the attack
// is only given up beyond 4. This gap keeps a target near the limit from switching the state back
// and forth.
void WarriorAttackAIBehaviour::Update() {
    // The base version still has to run here, because it counts down the cooldown while the
    // monster is in another state.
    if (!active) return AttackAIBehaviour::Update();
    const Skill* target = GetBody().GetTarget();
    if (_escapeMoveSpeed > 0.01f && target) BackOff(*target);

    // A change of state cancels the running cast, so the state only changes when no cast is running.
    if (!GetBody().IsCasting() && !controller->CheckAttackRange(_lostDistance))
        controller->SetState(AIState::chase);
    else if (target)
        AttackAIBehaviour::Update();
    else
        controller->SetState(AIState::wander);
}

void WarriorAttackAIBehaviour::BackOff(const Skill& target) {
    const Vec2 own = GetOwner().GetNode().GetPosition(), other = target.GetNode().GetPosition();
    if (!TransformExtention::IsInRange2D(own, other, _eacapeBeginDistance)) return controller->StopMove();
    controller->SetMoveSpeed(_escapeMoveSpeed);
    // The goal mirrors the target's position: from (2, 0) with the target at (1, 0), it is (3, 0).
    // It is set again in each active frame, so it moves on ahead of the monster.
    controller->MoveTo(Vec3(own + (own - other), 0), true);
}

} // namespace Zorvan::Game::Earlier
