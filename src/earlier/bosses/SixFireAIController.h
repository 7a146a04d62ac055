#pragma once

#include <vector>

#include "earlier/monsters/BattleCharacterAIController.h"

namespace Zorvan::Game::Earlier {

/// What SixFire and its core have in common: plain attacks, and now and then a burst that puts off the next of those.
class BurstAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(BurstAttackAIBehaviour, AttackAIBehaviour)
public:
    static constexpr int attackSkill = 0, burstSkill = 1;

    bool IsBursting() const;

protected:
    void Start() override;
    void Update() override;
    /// The steps of a frame before it aims, and between aiming and attacking.
    virtual void Walk() {}
    virtual void Summon() {}

private:
    RandFloat _burstCooldown = 5;                ///< Seconds.
    std::vector<Ptr<Spell>> _burstPrepareSpells; ///< Played while the burst is being prepared.
    float nextBurstTime = 0;
};

/// Lets SixFire attack, burst, and summon each time that another quarter of its health is lost.
class SixFireAttackAIBehaviour : public BurstAttackAIBehaviour {
    ZORVAN_CLASS(SixFireAttackAIBehaviour, BurstAttackAIBehaviour)
public:
    static constexpr int summonSkill = 2;

protected:
    void Summon() override;

private:
    std::size_t heathConditionId = 0; ///< How often it has summoned.
};

/// Lets the core of SixFire attack and burst while it wanders around the middle of the room.
class SixFireCoreAttackAIBehaviour : public BurstAttackAIBehaviour {
    ZORVAN_CLASS(SixFireCoreAttackAIBehaviour, BurstAttackAIBehaviour)
protected:
    void Walk() override;

private:
    RandFloat _moveSpeed = 1;
    RandFloat _turnSpan = 2; ///< Seconds.
    float _radius = 5;       ///< Half the side of the square in which it wanders.
    TurnClock turnClock;
};

/// The mind of a boss that enters and dies as SixFire does, and whose skills grow stronger at half its health.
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

/// SixFire's mind. It also wakes the protection device in its lair.
class SixFireAIController : public FuryAIController {
    ZORVAN_CLASS(SixFireAIController, FuryAIController)
public:
    void Init() override;

private:
    SixFireAttackAIBehaviour* _attack = New<SixFireAttackAIBehaviour>();

    BurstAttackAIBehaviour& GetAttack() const override { return *_attack; }
};

/// The mind of SixFire's core. Unlike SixFire it wanders, and summons nobody.
class SixFireCoreAIController : public FuryAIController {
    ZORVAN_CLASS(SixFireCoreAIController, FuryAIController)
private:
    SixFireCoreAttackAIBehaviour* _attack = New<SixFireCoreAttackAIBehaviour>();

    BurstAttackAIBehaviour& GetAttack() const override { return *_attack; }
};

} // namespace Zorvan::Game::Earlier
