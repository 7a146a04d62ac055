#pragma once

#include "earlier/monsters/BattleCharacterAIController.h"

namespace Zorvan::Game::Earlier {

/// The attack behaviour of the first battle's boss. Once it has started, the boss never stops attacking. It also uses a
/// burst at regular times, even during another attack.
class ImperAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(ImperAttackAIBehaviour, AttackAIBehaviour)
public:
    /// The indexes of the boss's normal attack and of its burst. Nothing uses attackSkill.
    static constexpr int attackSkill = 0, burstSkill = 1;

protected:
    void Update() override;
    bool IsBusy() const override;

private:
    RandFloat _burstCooldown = 5; ///< Seconds between two bursts.
    float nextBurstTime = 0;
};

/// The AI of the first battle's boss. The boss looks for the hero, chases him and attacks. The AI starts in the boss's
/// first frame, and continues even while the boss is stunned.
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
    float _senseSpan = 0.5f; ///< The boss checks every _senseSpan seconds whether it can see the hero.

    std::array<AIBehaviour*, 4> GetBehaviours() const { return {_wander, _chase, _seek, _attack}; }
};

} // namespace Zorvan::Game::Earlier
