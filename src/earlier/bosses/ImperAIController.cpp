/*
 * Runs the boss of the first battle, whose controller senses and updates four behaviours each
 * frame, while the attack behaviour adds timed bursts to the normal attacks.
 */
#include "earlier/bosses/ImperAIController.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ImperAttackAIBehaviour, _burstCooldown);
ZORVAN_FIELDS(ImperAIController, _wander, _chase, _seek, _attack, _senseSpan);

bool ImperAttackAIBehaviour::IsBusy() const { return GetBody().IsCasting(); }

void ImperAttackAIBehaviour::Update() {
    // The countdown starts at 0 and rests during casts, so the first burst is due after a single
    // idle frame.
    if (!IsBusy()) nextBurstTime -= Time::GetDelta();
    AttackAIBehaviour::Update();
    if (!active || nextBurstTime >= 0) return;
    controller->ImmediateUse(burstSkill);
    nextBurstTime = _burstCooldown.Get();
}

void ImperAIController::Init() {
    for (AIBehaviour* behaviour : GetBehaviours()) behaviour->Init(*this);
}

void ImperAIController::OnFrame() {
    MonsterAIController::OnFrame();
    SenseEvery(_senseSpan);
    for (AIBehaviour* behaviour : GetBehaviours()) behaviour->AIUpdate();
}

void ImperAIController::NotifyHurt(Damage& damage) {
    const BattleCharacter* attacker = damage.GetOwner();
    if (!attacker) return;
    // The point is refreshed in every state, but only wandering is interrupted.
    _seek->seekPoint = attacker->GetNode().GetPosition();
    if (GetState() == AIState::wander) SetState(AIState::seek);
}

} // namespace Zorvan::Game::Earlier
