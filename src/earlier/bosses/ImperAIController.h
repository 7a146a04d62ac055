#pragma once

#include "earlier/monsters/BattleCharacterAIController.h"

namespace Zorvan::Game::Earlier {

/// Attacks for good once it has begun, and bursts in between whatever it is doing.
class ImperAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(ImperAttackAIBehaviour, AttackAIBehaviour)
public:
    static constexpr int attackSkill = 0, burstSkill = 1;

protected:
    void Update() override;
    bool IsBusy() const override;

private:
    RandFloat _burstCooldown = 5; ///< Seconds.
    float nextBurstTime = 0;
};

/// The mind of the first battle's boss. It hunts like a warrior, but from its first frame on and even while stunned.
class ImperAIController : public MonsterAIController {
    ZORVAN_CLASS(ImperAIController, MonsterAIController)
public:
    void Init() override;
    void OnStart() override { SetState(AIState::wander); }
    void OnFrame() override;
    void NotifyHurt(Damage& damage) override;

private:
    WanderAIBehaviour* _wander = New<WanderAIBehaviour>();
    ChaseAIBehaviour* _chase = New<ChaseAIBehaviour>();
    SeekAIBehaviour* _seek = New<SeekAIBehaviour>();
    ImperAttackAIBehaviour* _attack = New<ImperAttackAIBehaviour>();
    float _senseSpan = 0.5f; ///< Seconds between two looks for the hero.

    std::array<AIBehaviour*, 4> GetBehaviours() const { return {_wander, _chase, _seek, _attack}; }
};

} // namespace Zorvan::Game::Earlier
