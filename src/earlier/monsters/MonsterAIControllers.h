#pragma once

#include "earlier/monsters/BattleCharacterAIController.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class SpawnSpell;

/// Stands where it is and summons, for as long as its spell has room for more.
class SummonerAIController : public MonsterAIController {
    ZORVAN_CLASS(SummonerAIController, MonsterAIController)
public:
    void Init() override;
    void StartControl() override { SetState(AIState::attack); }
    void OnFrame() override;
    void Stop() override;

private:
    AttackAIBehaviour* _attack = New<AttackAIBehaviour>();
    Ptr<SpawnSpell> _spawnSpell;
};

/// Stands in a room from the beginning, needs nobody to spawn it, and fires once it is told to.
class TurretAIController : public MonsterAIController {
    ZORVAN_CLASS(TurretAIController, MonsterAIController)
public:
    void OnStart() override;
    void Init() override { _attack->Init(*this); }
    void StartControl() override { SetState(AIState::attack); }
    void OnFrame() override;
    void Stop() override;

private:
    AttackAIBehaviour* _attack = New<AttackAIBehaviour>();
};

/// Wanders until it sees the hero or is hit, then chases him and attacks.
class WarriorAIController : public MonsterAIController {
    ZORVAN_CLASS(WarriorAIController, MonsterAIController)
public:
    ChaseAIBehaviour* chase = New<ChaseAIBehaviour>();

    void Init() override;
    void StartControl() override { SetState(AIState::wander); }
    void OnFrame() override;
    void Stop() override;
    void NotifyHurt(Damage& damage) override;
    void NotifyBreak(Damage& damage) override;

private:
    WanderAIBehaviour* _wander = New<WanderAIBehaviour>();
    SeekAIBehaviour* _seek = New<SeekAIBehaviour>();
    WarriorAttackAIBehaviour* _attack = New<WarriorAttackAIBehaviour>();
    float _senseSpan = 0.5f; ///< Seconds between two looks for the hero.

    std::array<AIBehaviour*, 4> GetBehaviours() const { return {_wander, chase, _seek, _attack}; }
};

/// Lets a servant attack while it has a target.
class ServantAttackAIController : public BattleCharacterAIController {
    ZORVAN_CLASS(ServantAttackAIController, BattleCharacterAIController)
public:
    void Init() override;
    void OnStart() override { TryAttack(); }
    void OnFrame() override;
    void TryAttack();

private:
    AttackAIBehaviour* _attack = New<AttackAIBehaviour>();
    RandFloat _attackDelay; ///< Seconds from finding a target to the attack state.
    NoneAIBehaviour* _none = New<NoneAIBehaviour>();
    CoroutineTask attackTask{*this, false};
};

} // namespace Zorvan::Game::Earlier
