#pragma once

#include <array>
#include <functional>

#include "earlier/monsters/AIBehaviour.h"
#include "framework/actors/Controller.h"

namespace Zorvan::Game::Earlier {

/// The mind of a monster or a servant. It walks its pawn towards a point, and runs one behaviour for each state.
class BattleCharacterAIController : public AIController {
    ZORVAN_CLASS(BattleCharacterAIController, AIController)
public:
    Ptr<BattleCharacter> pawn;
    bool moving = false;      ///< A walk is under way.
    bool movingAhead = false; ///< The pawn aims along its walk.

    void OnPossess() override;
    /// A monster calls this from its Init.
    virtual void Construct() {}
    /// The pawn calls this when it is born.
    virtual void Init() {}
    /// Walks for one frame. Subclasses call it first.
    void OnFrame() override;
    /// Ends its work for good.
    virtual void Stop() { SetEnabled(false); }

    AIState GetState() const { return _state; }
    /// Stops the present behaviour and starts that of the new state, which must have been registered.
    void SetState(AIState value);
    void Register(AIBehaviour& behaviour);
    void DebugAIState() const;

    // These pass on to the pawn.

    virtual bool Use(int id);
    virtual void ImmediateUse(int id);
    virtual bool CanUse(int id);
    virtual bool Cancel(int id);
    virtual bool Cancel() { return Cancel(0); }

    // The pawn and its body tell it of these.

    virtual void NotifyHurt(Damage& damage) {}
    /// The hit has broken off what the pawn was doing.
    virtual void NotifyBreak(Damage& damage) {}
    /// The pawn has walked into a wall.
    virtual void NotifyCollide() { moving = false; }

    void MoveTo(Vec3 position, bool ahead);
    /// Walks there, and calls the action once on arrival.
    void MoveToThen(Vec3 position, bool ahead, std::function<void()> moveFinished);
    void StopMove() { moving = false; }
    virtual void SetMoveSpeed(float value) {}
    virtual void SenseTarget() {}
    /// Returns whether the target is nearer than the attack range and the offset together.
    virtual bool CheckAttackRange(float offset) const { return false; }
    void AimTarget();

private:
    float _stopDistance = 0.1f; ///< Nearer than this, it has arrived.
    std::array<AIBehaviour*, 5> behaviourMap{};
    AIBehaviour* currentBehaviour = nullptr;
    AIState _state = AIState::none;
    Vec3 moveTargetPosition = Vec3(0);
    std::function<void()> moveFinishedDelegate;
};

/// The base of all monsters' minds. They rest until StartControl.
class MonsterAIController : public BattleCharacterAIController {
    ZORVAN_CLASS(MonsterAIController, BattleCharacterAIController)
public:
    Monster* GetMonster() const;
    /// The monster calls this when its summons or its entrance is over.
    virtual void StartControl() {}
    /// Sets the speed of its walk, but never above the one that content gives it.
    void SetMoveSpeed(float value) override;
    void SenseTarget() override;
    bool CheckAttackRange(float offset) const override;

protected:
    MonsterProxySkill& GetMonsterProxy() const;
    /// Looks for the hero once in so many seconds; call it in every frame.
    void SenseEvery(float span);

private:
    float senseTime = 0;
};

} // namespace Zorvan::Game::Earlier
