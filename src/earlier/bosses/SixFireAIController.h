#pragma once

#include <vector>

#include "earlier/monsters/BattleCharacterAIController.h"

namespace Zorvan::Game::Earlier {

/// The base of the attack behaviours of the boss SixFire and its core. They use normal attacks and, less often, a
/// burst. After a burst, the next attack waits for a full cooldown.
class BurstAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(BurstAttackAIBehaviour, AttackAIBehaviour)
public:
    /// The indexes of the boss's normal attack and of its burst. Nothing uses attackSkill.
    static constexpr int attackSkill = 0, burstSkill = 1;

    bool IsBursting() const;

protected:
    void Start() override;
    void Update() override;
    /// Called in each frame, before the boss aims.
    virtual void Walk() {}
    /// Called in each frame, after the boss has aimed and before it attacks.
    virtual void Summon() {}

private:
    RandFloat _burstCooldown = 5;                ///< Seconds between two bursts.
    std::vector<Ptr<Spell>> _burstPrepareSpells; ///< Played while the burst is being prepared.
    float nextBurstTime = 0;
};

/// The attack behaviour of the boss SixFire. It also summons helpers each time the boss has lost another quarter of its
/// health.
class SixFireAttackAIBehaviour : public BurstAttackAIBehaviour {
    ZORVAN_CLASS(SixFireAttackAIBehaviour, BurstAttackAIBehaviour)
public:
    static constexpr int summonSkill = 2;

protected:
    void Summon() override;

private:
    std::size_t heathConditionId = 0; ///< How often the boss has summoned helpers.
};

/// The attack behaviour of SixFire's core, which also wanders around the middle of the room.
class SixFireCoreAttackAIBehaviour : public BurstAttackAIBehaviour {
    ZORVAN_CLASS(SixFireCoreAttackAIBehaviour, BurstAttackAIBehaviour)
protected:
    void Walk() override;

private:
    RandFloat _moveSpeed = 1;
    RandFloat _turnSpan = 2; ///< Seconds until the core walks to another point.
    float _radius = 5;       ///< Half the side of the square in which the core wanders.
    TurnClock turnClock;
};

/// The base of the AI of the boss SixFire and its core. When the boss has less than half of its health, its skills
/// become stronger.
class FuryAIController : public MonsterAIController {
    ZORVAN_CLASS(FuryAIController, MonsterAIController)
public:
    void Construct() override;
    void StartControl() override { SetState(AIState::attack); }
    void OnFrame() override;

protected:
    virtual BurstAttackAIBehaviour& GetAttack() const = 0;

private:
    int furyLevel = 0;
};

/// The AI of the boss SixFire. It also activates the protection device in the boss's lair.
class SixFireAIController : public FuryAIController {
    ZORVAN_CLASS(SixFireAIController, FuryAIController)
public:
    void Init() override;

private:
    SixFireAttackAIBehaviour* _attack = New<SixFireAttackAIBehaviour>();

    BurstAttackAIBehaviour& GetAttack() const override { return *_attack; }
};

/// The AI of SixFire's core. Unlike SixFire, the core wanders around and summons nobody.
class SixFireCoreAIController : public FuryAIController {
    ZORVAN_CLASS(SixFireCoreAIController, FuryAIController)
private:
    SixFireCoreAttackAIBehaviour* _attack = New<SixFireCoreAttackAIBehaviour>();

    BurstAttackAIBehaviour& GetAttack() const override { return *_attack; }
};

} // namespace Zorvan::Game::Earlier
