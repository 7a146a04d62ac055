#pragma once

#include <array>
#include <functional>

#include "earlier/monsters/AIBehaviour.h"
#include "framework/actors/Controller.h"

namespace Zorvan::Game::Earlier {

/// The base of the AI of monsters and servants. It makes the fighter walk to a point, and runs one behaviour for each
/// state.
class BattleCharacterAIController : public AIController {
    ZORVAN_CLASS(BattleCharacterAIController, AIController)
public:
    Ptr<BattleCharacter> pawn;
    bool moving = false;      ///< True while the fighter is walking to a point.
    bool movingAhead = false; ///< If true, the fighter aims in its walking direction.

    void OnPossess() override;
    /// Prepares the AI. Called by Monster::Init.
    virtual void Construct() {}
    /// Creates the behaviours of the AI. Called when the fighter is born.
    virtual void Init() {}
    /// Moves the fighter for one frame. Overrides call this base version first.
    void OnFrame() override;
    /// Ends the AI when the fighter dies.
    virtual void Stop() { SetEnabled(false); }

    AIState GetState() const { return _state; }
    /// Stops the behaviour of the current state, and starts the behaviour of the new state. A behaviour must be
    /// registered for the new state.
    void SetState(AIState value);
    void Register(AIBehaviour& behaviour);
    /// Writes the present state to the log. Nothing calls it.
    void DebugAIState() const;

    // The functions below call the function of the same name on the fighter.

    virtual bool Use(int id);
    virtual void ImmediateUse(int id);
    virtual bool CanUse(int id);
    virtual bool Cancel(int id);
    virtual bool Cancel() { return Cancel(0); }

    // The fighter and its body call the functions below.

    virtual void NotifyHurt(Damage& damage) {}
    /// Called when a hit has interrupted what the fighter was doing.
    virtual void NotifyBreak(Damage& damage) {}
    /// Called when the fighter has walked into a wall.
    virtual void NotifyCollide() { moving = false; }

    /// Starts to walk to the position. If ahead is true, the fighter aims in the walking direction.
    void MoveTo(Vec3 position, bool ahead);
    /// Starts to walk to the position, and calls the action once on arrival.
    void MoveToThen(Vec3 position, bool ahead, std::function<void()> moveFinished);
    void StopMove() { moving = false; }
    virtual void SetMoveSpeed(float value) {}
    virtual void SenseTarget() {}
    /// Returns whether the target is nearer than the fighter's attack range plus `offset`, in units.
    virtual bool CheckAttackRange(float offset) const { return false; }
    void AimTarget();

private:
    float _stopDistance = 0.1f; ///< The fighter stops walking when its goal is nearer than this distance, in units.
    std::array<AIBehaviour*, 5> behaviourMap{};
    AIBehaviour* currentBehaviour = nullptr;
    AIState _state = AIState::none;
    Vec3 moveTargetPosition = Vec3(0);
    std::function<void()> moveFinishedDelegate;
};

/// The base of the AI of monsters. A monster does nothing until StartControl is called.
class MonsterAIController : public BattleCharacterAIController {
    ZORVAN_CLASS(MonsterAIController, BattleCharacterAIController)
public:
    Monster* GetMonster() const;
    /// Starts the AI. Called by the monster when it has fully appeared.
    virtual void StartControl() {}
    /// Sets the walking speed. It can't exceed the speed that content gives the monster.
    void SetMoveSpeed(float value) override;
    void SenseTarget() override;
    bool CheckAttackRange(float offset) const override;

protected:
    MonsterProxySkill& GetMonsterProxy() const;
    /// Looks for the hero at intervals of `span` seconds. Call it in every frame.
    void SenseEvery(float span);

private:
    float senseTime = 0;
};

} // namespace Zorvan::Game::Earlier
