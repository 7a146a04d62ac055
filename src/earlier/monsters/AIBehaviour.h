#pragma once

#include <string_view>

#include "earlier/Forward.h"
#include "engine/core/Math.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

class BattleCharacterAIController;

/// What a fighter's mind is busy with. For each state that it uses, a controller has an AIBehaviour.
enum class AIState { none = 0, wander = 1, chase = 2, seek = 3, attack = 4 };

/// What a fighter's mind does in one of its states. The controller calls the hooks; the engine never does.
class AIBehaviour : public PlainObject {
    ZORVAN_CLASS(AIBehaviour, PlainObject)
public:
    Ptr<BattleCharacterAIController> controller; ///< Null until Init.
    bool active = false;                         ///< Is true while the controller is in its state.

    /// Registers it with the controller, for its state.
    virtual void Init(BattleCharacterAIController& newController);
    virtual AIState GetState() const { return AIState::none; }
    virtual std::string_view ToString() const;
    BattleCharacter& GetOwner() const;

    void AIStart();
    /// The controller calls this in every frame, also while the behaviour is not active.
    void AIUpdate();
    void AIFixedUpdate() { FixedUpdate(); }
    void AIStop();

protected:
    virtual void Start() {}
    virtual void Update() {}
    virtual void FixedUpdate() {}
    virtual void Stop() {}

    ProxySkill& GetBody() const;
};

/// Does nothing. A servant is in its state while there is nobody to attack.
class NoneAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(NoneAIBehaviour, AIBehaviour)
};

/// Tells a walker when it is time to choose its way anew.
struct TurnClock {
    float nextSpan = 0; ///< Seconds from the last turn to the next.
    float time = 0;     ///< Seconds since the last turn.

    /// Returns whether a turn is due, in which case it picks the next span at random. Then it moves on by the frame.
    bool Tick(const RandFloat& span);
};

/// Strolls about until it has a target.
class WanderAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(WanderAIBehaviour, AIBehaviour)
public:
    AIState GetState() const override { return AIState::wander; }
    void Turn();
    /// Sets out for a random point nearby.
    void Wander();

protected:
    void Start() override;
    void Update() override;
    void Stop() override;

private:
    RandFloat _moveSpeed = 1;
    RandFloat _turnSpan = 2; ///< Seconds.
    float _radius = 5;       ///< Half the side of the square in which it picks its points.
    TurnClock turnClock;
};

/// Walks at the target until that is within reach.
class ChaseAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(ChaseAIBehaviour, AIBehaviour)
public:
    AIState GetState() const override { return AIState::chase; }
    void Turn();
    /// Sets out for where the target stands now.
    void Chase(float speed);

protected:
    void Start() override;
    void Update() override;
    void Stop() override;

private:
    RandFloat _moveSpeed = 1;
    RandFloat _turnSpan = 0.5f; ///< Seconds.
    TurnClock turnClock{.nextSpan = 0.5f};
};

/// Walks to where an attacker stood that it has not seen.
class SeekAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(SeekAIBehaviour, AIBehaviour)
public:
    Vec3 seekPoint = Vec3(0);

    AIState GetState() const override { return AIState::seek; }

protected:
    void Start() override;
    void Update() override;

private:
    RandFloat _moveSpeed = 1;
};

/// Aims at the target and uses skill group 0 whenever its cooldown is over. The cooldown also runs down in other
/// states.
class AttackAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(AttackAIBehaviour, AIBehaviour)
public:
    AIState GetState() const override { return AIState::attack; }
    void Break(float time) { AttackAIBehaviour::Stop(); }

protected:
    RandFloat _startAttackDelay, _attackCooldown; ///< Seconds.
    float nextAttackTime = 0;                     ///< Seconds until the next attack.

    void Start() override;
    void Update() override;
    void Stop() override;
    /// Returns whether the cooldowns stand still just now.
    virtual bool IsBusy() const;
    /// Uses group 0 and starts the cooldown, when that is over.
    void AttackIfDue();
};

/// An attack that gives way to the chase when the target leaves, and may back off from one that comes too near.
class WarriorAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(WarriorAttackAIBehaviour, AttackAIBehaviour)
protected:
    void Update() override;

private:
    float _lostDistance = 1;        ///< How far beyond the attack range the target may go.
    float _escapeMoveSpeed = 0;     ///< With 0 it never backs off.
    float _eacapeBeginDistance = 0; ///< It backs off from a target nearer than this.

    void BackOff(const Skill& target);
};

} // namespace Zorvan::Game::Earlier
