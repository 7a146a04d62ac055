#pragma once

#include <string_view>

#include "earlier/Forward.h"
#include "engine/core/Math.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

class BattleCharacterAIController;

/// The states of an AI controller for monsters and servants. A controller has one AIBehaviour for each state that it
/// uses.
enum class AIState { none = 0, wander = 1, chase = 2, seek = 3, attack = 4 };

/// The base of classes that control a monster or servant while its AI is in one state, such as the chase. The AI
/// controller calls the functions of this class.
class AIBehaviour : public PlainObject {
    ZORVAN_CLASS(AIBehaviour, PlainObject)
public:
    Ptr<BattleCharacterAIController> controller; ///< Null until Init.
    bool active = false;                         ///< True while the controller is in this behaviour's state.

    /// Registers the behaviour with the controller, which runs it in the state that GetState returns.
    virtual void Init(BattleCharacterAIController& newController);
    virtual AIState GetState() const { return AIState::none; }
    virtual std::string_view ToString() const;
    BattleCharacter& GetOwner() const;

    void AIStart();
    /// Called by the controller in every frame, even while the behaviour is not active.
    void AIUpdate();
    /// Nothing calls it.
    void AIFixedUpdate() { FixedUpdate(); }
    void AIStop();

protected:
    virtual void Start() {}
    virtual void Update() {}
    virtual void FixedUpdate() {}
    virtual void Stop() {}

    ProxySkill& GetBody() const;
};

/// The behaviour of a servant that has no target. It does nothing.
class NoneAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(NoneAIBehaviour, AIBehaviour)
};

/// Tells a walking monster when to choose a new direction.
struct TurnClock {
    float nextSpan = 0; ///< Seconds from the last change of direction to the next one.
    float time = 0;     ///< Seconds since the last turn.

    /// Returns true when the monster should choose a new direction. Call it once in every frame. `span` is the time
    /// between two changes of direction, in seconds.
    bool Tick(const RandFloat& span);
};

/// Walks to random points nearby until there is a target.
class WanderAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(WanderAIBehaviour, AIBehaviour)
public:
    AIState GetState() const override { return AIState::wander; }
    void Turn();
    /// Starts to walk to a random point nearby.
    void Wander();

protected:
    void Start() override;
    void Update() override;
    void Stop() override;

private:
    RandFloat _moveSpeed = 1;
    RandFloat _turnSpan = 2; ///< Seconds between two changes of direction.
    float _radius = 5;       ///< Half the side length of the square in which the next point is picked, in units.
    TurnClock turnClock;
};

/// Walks towards the target until it is within attack range.
class ChaseAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(ChaseAIBehaviour, AIBehaviour)
public:
    AIState GetState() const override { return AIState::chase; }
    void Turn();
    /// Starts to walk to the point where the target is now.
    void Chase(float speed);

protected:
    void Start() override;
    void Update() override;
    void Stop() override;

private:
    RandFloat _moveSpeed = 1;
    RandFloat _turnSpan = 0.5f; ///< Seconds between two corrections of the direction.
    TurnClock turnClock{.nextSpan = 0.5f};
};

/// Walks to the place from which an unseen attacker hit the monster.
class SeekAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(SeekAIBehaviour, AIBehaviour)
public:
    /// The place to which the monster walks. Set it before the AI changes to the state AIState::seek.
    Vec3 seekPoint = Vec3(0);

    AIState GetState() const override { return AIState::seek; }

protected:
    void Start() override;
    void Update() override;

private:
    RandFloat _moveSpeed = 1;
};

/// Aims at the target, and uses skill group 0 whenever the attack cooldown has ended. The cooldown also runs while the
/// AI is in another state.
class AttackAIBehaviour : public AIBehaviour {
    ZORVAN_CLASS(AttackAIBehaviour, AIBehaviour)
public:
    AIState GetState() const override { return AIState::attack; }
    /// Nothing calls it.
    void Break(float time) { AttackAIBehaviour::Stop(); }

protected:
    RandFloat _startAttackDelay, _attackCooldown; ///< Seconds before the first attack, and seconds between two attacks.
    float nextAttackTime = 0;                     ///< Seconds until the next attack.

    void Start() override;
    void Update() override;
    void Stop() override;
    /// Returns true while the attack cooldown is paused, for example during a cast.
    virtual bool IsBusy() const;
    /// If the attack cooldown has ended, uses skill group 0 and starts the cooldown again.
    void AttackIfDue();
};

/// Attacks the target, and changes to the chase when the target is too far away. The monster can also back away from a
/// near target.
class WarriorAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(WarriorAttackAIBehaviour, AttackAIBehaviour)
protected:
    void Update() override;

private:
    float _lostDistance = 1; ///< The chase begins when the target is this many units outside the attack range.
    /// The speed at which the monster backs away from a near target. If 0, the monster never backs away.
    float _escapeMoveSpeed = 0;
    float _eacapeBeginDistance = 0; ///< The monster backs away from a target that is nearer than this, in units.

    void BackOff(const Skill& target);
};

} // namespace Zorvan::Game::Earlier
