#pragma once

#include "earlier/monsters/BattleCharacterAIController.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class SpawnSpell;

/// The AI of a monster that stands still and summons other monsters, until the limit of its SpawnSpell is reached.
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

/// The AI of a turret. The turret stands in a room from the start, but fires only after StartControl has been called.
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

/// The AI of a monster that wanders until it sees the hero or is hit. Then it chases the hero and attacks.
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
    float _senseSpan = 0.5f; ///< Seconds between two searches for the hero.

    std::array<AIBehaviour*, 4> GetBehaviours() const { return {_wander, chase, _seek, _attack}; }
};

/// The AI of a servant. It attacks while it has a target.
class ServantAttackAIController : public BattleCharacterAIController {
    ZORVAN_CLASS(ServantAttackAIController, BattleCharacterAIController)
public:
    void Init() override;
    void OnStart() override { TryAttack(); }
    void OnFrame() override;
    void TryAttack();

private:
    AttackAIBehaviour* _attack = New<AttackAIBehaviour>();
    RandFloat _attackDelay; ///< Seconds between finding a target and the first attack.
    NoneAIBehaviour* _none = New<NoneAIBehaviour>();
    CoroutineTask attackTask{*this, false};
};

} // namespace Zorvan::Game::Earlier
