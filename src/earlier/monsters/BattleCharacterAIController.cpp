/*
 * Walks a fighter to a goal and switches between its behaviours. MoveTo only stores the goal;
 * OnFrame then takes one step per frame until the fighter arrives or something else clears
 * `moving`. Behaviours give these orders, and are themselves started and stopped by SetState. The
 * monster version adds what needs a MonsterProxySkill: a speed limit, the search for a target and
 * the range check. OnPossess must have set pawn before skills or aiming are used.
 */
#include "earlier/monsters/BattleCharacterAIController.h"

#include <algorithm>
#include <utility>

#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/monsters/Monster.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BattleCharacterAIController, _stopDistance);
ZORVAN_REGISTER(MonsterAIController);

void BattleCharacterAIController::OnPossess() { pawn = Cast<BattleCharacter>(GetPawn()); }

// States.

void BattleCharacterAIController::Register(AIBehaviour& behaviour) {
    behaviourMap[static_cast<std::size_t>(behaviour.GetState())] = &behaviour;
}

void BattleCharacterAIController::SetState(AIState value) {
    // The new state is stored first, so GetState already returns it while the old behaviour stops.
    // Asking for the present state does nothing, so ServantAttackAIController can ask for `none`
    // in every frame without a target.
    if (std::exchange(_state, value) == value) return;
    if (currentBehaviour) currentBehaviour->AIStop();
    currentBehaviour = behaviourMap[static_cast<std::size_t>(value)];
    ZORVAN_ASSERT(currentBehaviour);
    if (currentBehaviour) currentBehaviour->AIStart();
}

void BattleCharacterAIController::DebugAIState() const {
    Log::Info(GetNode().name, " AI state = ", currentBehaviour ? currentBehaviour->ToString() : "none");
}

bool BattleCharacterAIController::Use(int id) { return pawn->Use(id); }
void BattleCharacterAIController::ImmediateUse(int id) { pawn->ImmediateUse(id); }
bool BattleCharacterAIController::CanUse(int id) { return pawn->CanUse(id); }
bool BattleCharacterAIController::Cancel(int id) { return pawn->Cancel(id); }

// Walking and aiming.

void BattleCharacterAIController::MoveTo(Vec3 position, bool ahead) {
    moveTargetPosition = position;
    moving = true;
    movingAhead = ahead;
}

void BattleCharacterAIController::MoveToThen(Vec3 position, bool ahead, std::function<void()> moveFinished) {
    moveFinishedDelegate = std::move(moveFinished);
    MoveTo(position, ahead);
}

void BattleCharacterAIController::OnFrame() {
    // A stun leaves `moving` set, so the walk to the same goal goes on afterwards.
    if (!moving || !pawn || !pawn->alive || pawn->proxySkill->IsStun()) return;
    const auto getWay = [this] { return Vec2(moveTargetPosition - pawn->GetNode().GetPosition()); };
    const Vec2 way = getWay();
    // Compares squares, which needs no square root. With a _stopDistance of 0.1 the limit is 0.01:
    // a goal 0.08 units away gives 0.0064 and counts as reached.
    if (LengthSquared(way) < _stopDistance * _stopDistance) {
        moving = false;
        // `moving` and the delegate are cleared before the call, so the action can itself start a
        // new walk with MoveToThen without losing it. The way is measured again below, because the
        // goal may have changed here.
        if (const std::function<void()> action = std::exchange(moveFinishedDelegate, {})) action();
    }
    if (movingAhead) {
        pawn->SetAimDirection(Normalized(way));
        pawn->RotateArm(pawn->GetAimDirection());
    }

    const ProxySkill& body = *pawn->proxySkill;
    // A fighter that is being knocked back still turns to its goal above, but takes no step of its
    // own.
    if (body.knockingBack || !pawn->movement) return;
    // The last step is shortened. Otherwise a fast fighter could jump back and forth over its goal forever.
    const Vec2 rest = getWay();
    const float speed = NumberExtention::MulPercent(body.GetMoveSpeed(), body.GetMoveScale());
    pawn->movement->MoveDelta(rest, std::min(speed * Time::GetDelta(), Length(rest)));
}

void BattleCharacterAIController::AimTarget() {
    const ProxySkill& body = *pawn->proxySkill;
    const Skill* target = body.GetTarget();
    if (!target) return;
    pawn->SetAimDirection(Normalized(Vec2(target->GetCenter() - body.GetCenter())));
    const float rotateScale = body.GetRotateScale();
    if (rotateScale > 0) pawn->RotateArm(pawn->GetAimDirection());
    // A scale of 50 gives a speed of 0.5. At 100 or more the speed is 0, as it is at 0 or less,
    // but in that case the arm has been turned above.
    pawn->armRotateSpeed = rotateScale > 0 && rotateScale < 100 ? rotateScale * 0.01f : 0;
}

// Monsters.

Monster* MonsterAIController::GetMonster() const { return Cast<Monster>(pawn); }

MonsterProxySkill& MonsterAIController::GetMonsterProxy() const {
    MonsterProxySkill* body = Cast<MonsterProxySkill>(pawn->proxySkill);
    if (!body) throw MissingObject("MonsterProxySkill");
    return *body;
}

void MonsterAIController::SetMoveSpeed(float value) {
    MonsterProxySkill& body = GetMonsterProxy();
    // The limit is the source speed and not the present one, so a slow walk doesn't hold back a
    // faster one later.
    body.SetMoveSpeed(std::min(value, body.GetSourceMoveSpeed()));
}

void MonsterAIController::SenseTarget() { GetMonsterProxy().SenseTarget(); }

void MonsterAIController::SenseEvery(float span) {
    // senseTime starts at 0, so the first search comes only after more than `span` seconds of
    // calls.
    if (senseTime > span) {
        senseTime = 0;
        SenseTarget();
    }
    senseTime += Time::GetDelta();
}

bool MonsterAIController::CheckAttackRange(float offset) const {
    const MonsterProxySkill& body = GetMonsterProxy();
    const Skill* target = body.GetTarget();
    // Without a target the result is false, whatever the offset. The distance is measured between
    // node positions, while AimTarget uses the centres.
    return target && TransformExtention::IsInRange2D(pawn->GetNode().GetPosition(), target->GetNode().GetPosition(),
                                                     body.attackRange + offset);
}

} // namespace Zorvan::Game::Earlier
