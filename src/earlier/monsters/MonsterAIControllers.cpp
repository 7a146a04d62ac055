/*
 * Connects the behaviours to the AI of summoners, turrets, warriors and servants. In each OnFrame
 * the base version moves the fighter first, and then the behaviours are updated. Events also
 * change the state: a hit sends a wandering warrior to seek its attacker, and a servant attacks
 * some time after it gets a target. Stop disables the controller and then stops the behaviours.
 */
#include "earlier/monsters/MonsterAIControllers.h"

#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/monsters/Monster.h"
#include "earlier/spells/SpawnSpell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SummonerAIController, _attack);
ZORVAN_FIELDS(TurretAIController, _attack);
ZORVAN_FIELDS(WarriorAIController, _wander, chase, _seek, _attack, _senseSpan);
ZORVAN_FIELDS(ServantAttackAIController, _attack, _attackDelay);

// The summoner.

void SummonerAIController::Init() {
    _attack->Init(*this);
    // If there are several SpawnSpells, the last one is used.
    for (const MonsterSkill* skill : Ptr(GetMonster())->inventory.GetSkills()) {
        if (auto* own = Cast<SpawnSpell>(skill->spell)) {
            _spawnSpell = own;
            // A SpawnSpell used directly as the skill's spell is enough, so the skill's parameters
            // aren't searched.
            continue;
        }
        for (const SpellParameter& parameter : skill->spellParameters)
            if (auto* listed = Cast<SpawnSpell>(parameter.spell)) _spawnSpell = listed;
    }
}

void SummonerAIController::OnFrame() {
    MonsterAIController::OnFrame();
    // While nothing can be spawned or the summoner is stunned, the behaviour gets no updates, so
    // its timers stand still. Without a SpawnSpell it is never updated.
    if (_spawnSpell && _spawnSpell->CanSpawn() && !GetMonsterProxy().IsStun()) _attack->AIUpdate();
}

void SummonerAIController::Stop() {
    MonsterAIController::Stop();
    _attack->AIStop();
}

// The turret.

void TurretAIController::OnStart() {
    // The turret brings itself to life. Init must come first, because Monster::Init deactivates
    // the node and prepares the AI before Born builds the skills.
    pawn->Init();
    pawn->Born();
}

void TurretAIController::OnFrame() {
    MonsterAIController::OnFrame();
    _attack->AIUpdate();
}

void TurretAIController::Stop() {
    MonsterAIController::Stop();
    _attack->AIStop();
}

// The warrior.

void WarriorAIController::Init() {
    for (AIBehaviour* behaviour : GetBehaviours()) behaviour->Init(*this);
}

void WarriorAIController::OnFrame() {
    // The base version aims along the walking direction. The attack behaviour aims at the target
    // afterwards, so a warrior that backs away still faces its target.
    MonsterAIController::OnFrame();
    if (GetMonsterProxy().IsStun()) return;
    for (AIBehaviour* behaviour : GetBehaviours()) behaviour->AIUpdate();
    // Comes last, so the behaviours react to a newly found target in the next frame. A stun also
    // pauses this search.
    SenseEvery(_senseSpan);
}

void WarriorAIController::Stop() {
    MonsterAIController::Stop();
    for (AIBehaviour* behaviour : GetBehaviours()) behaviour->AIStop();
}

void WarriorAIController::NotifyHurt(Damage& damage) {
    const BattleCharacter* attacker = damage.GetOwner();
    if (GetState() != AIState::wander || !attacker) return;
    // Must be set before SetState, which starts the seek behaviour at once, and that reads the
    // point.
    _seek->seekPoint = attacker->GetNode().GetPosition();
    SetState(AIState::seek);
}

void WarriorAIController::NotifyBreak(Damage&) {
    if (GetState() == AIState::attack) Cancel();
}

// The servant.

void ServantAttackAIController::Init() {
    _attack->Init(*this);
    _none->Init(*this);
}

void ServantAttackAIController::OnFrame() {
    BattleCharacterAIController::OnFrame();
    _attack->AIUpdate();
    TryAttack();
}

void ServantAttackAIController::TryAttack() {
    if (!pawn->GetAimTarget()) {
        // Drops an attack that is still waiting for its delay. Otherwise the servant would enter
        // the attack state after its target has gone.
        attackTask.Stop();
        SetState(AIState::none);
    } else if (GetState() != AIState::attack && !attackTask.IsRunning()) {
        // Only runs if no delay is pending. Otherwise the order would be given again in each frame
        // of the wait.
        attackTask.Invoke([this] { SetState(AIState::attack); }, _attackDelay.Get());
    }
}

} // namespace Zorvan::Game::Earlier
