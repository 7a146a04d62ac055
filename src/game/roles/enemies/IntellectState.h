#pragma once

#include "framework/basics/RandRange.h"
#include "tree/pawn/Intellect.h"

namespace Zorvan::Game {

class EnemyBranch;
class EnemyWandLeaf;
class FlipbookRoleMovementRootBranch;

/// Returns the enemy to which a state or a transition belongs.
EnemyBranch& GetEnemyOf(const Leaf& leaf);
/// Returns the shortest and the longest cooldown of a wand in seconds. If `wand` is null or content has not set its
/// stats, returns an endless cooldown.
RandFloat GetCooldownOf(const EnemyWandLeaf* wand);

/// A timer that advances only when its owner calls Update. So it pauses while the enemy cannot act.
class FIntellectTimer {
public:
    /// The range in seconds from which Reset picks a time.
    RandFloat periodValue;

    /// Restarts the timer with a random time from periodValue.
    void Reset() { Reset(periodValue.Get()); }
    /// Restarts the timer with the given number of seconds.
    void Reset(float seconds) { time = 0, nextTime = seconds; }
    void Update(float deltaTime) {
        if (time < nextTime + 1) time += deltaTime;
    }
    /// Cancels the timer. IsStopped then returns false.
    void Clear() { time = -1; }

    /// Returns true if the time is over.
    bool IsStopped() const { return time > nextTime; }
    /// Returns true if the timer was started and has not been cancelled.
    bool IsValid() const { return time > -1e-4f; }
    /// Returns the seconds that are left.
    float GetRemain() const { return nextTime - time; }

private:
    float time = -1, nextTime = 0;
};

// In the records below, two fields such as `delay` and `delayHigh` are the lowest and the highest value of a range,
// from which a random value is picked. Move scales are factors for the enemy's speed. Turn periods are the seconds
// after which the enemy picks its next destination.

/// Settings for the movement of an enemy that does not see the hero.
struct FPatrolIntellectData {
    /// Half the side length, in units, of the square around the enemy in which it picks its destinations.
    float _radius = 5;
    float _moveScale = 0.5f, _moveScaleHigh = 0.8f;
    float _turnPeriod = 2, _turnPeriodHigh = 5;
    /// If true, the enemy picks its destinations around the center of the room instead of around itself.
    bool imprison = false;

    float RandMoveScale() const { return RandFloat::GetRand(_moveScale, _moveScaleHigh); }
    float RandTurnPeriod() const { return RandFloat::GetRand(_turnPeriod, _turnPeriodHigh); }

    static void Describe(RecordBuilder<FPatrolIntellectData>& record);
};

/// Settings for the movement of an enemy that chases the hero.
struct FChaseIntellectData {
    float _moveScale = 1, _moveScaleHigh = 0;
    float _turnPeriod = 0.5f, _turnPeriodHigh = 1;

    float RandMoveScale() const { return RandFloat::GetRand(_moveScale, _moveScaleHigh); }
    float RandTurnPeriod() const { return RandFloat::GetRand(_turnPeriod, _turnPeriodHigh); }

    static void Describe(RecordBuilder<FChaseIntellectData>& record);
};

/// Settings for the timing of an enemy's attacks.
struct FFightIntellectData {
    /// How long an enemy that begins to fight waits before its first attack: a random time between the two values, in
    /// seconds.
    float delay = 1, delayHigh = 1.5f;
    /// After a hit has interrupted the enemy, it does not attack again for at least this many seconds.
    float breakDuration = 1;

    float RandDelay() const { return RandFloat::GetRand(delay, delayHigh); }

    static void Describe(RecordBuilder<FFightIntellectData>& record);
};

/// Settings for the retreat of an archer. They have no effect, because archers do not retreat at present.
struct FRetreatIntellectData {
    float range = 5, speed = 1;

    static void Describe(RecordBuilder<FRetreatIntellectData>& record);
};

/// Base class for states in which an enemy walks and picks a new destination from time to time.
class DungeonMoveToIntellectStateBase : public IntellectState {
    ZORVAN_CLASS(DungeonMoveToIntellectStateBase, IntellectState)
public:
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Advances the timer in every frame, even while another state is active. So an enemy that returns to this state
    /// after a while picks a new destination at once.
    void Idle(float deltaTime, FProbe* probe) override { turnTimer.Update(deltaTime); }
    void Exit(FProbe* probe) override;

    void MoveToNextPoint();
    /// Returns the next destination for an enemy at the given position.
    virtual Vec2 GetNextPoint(Vec2 position) { return Vec2(0); }

protected:
    RandFloat moveScale;
    FIntellectTimer turnTimer;

private:
    Ptr<FlipbookRoleMovementRootBranch> movementBranch;
};

/// The state of an enemy that does not see the hero and walks around.
class PatrolIntellectState : public DungeonMoveToIntellectStateBase {
    ZORVAN_CLASS(PatrolIntellectState, DungeonMoveToIntellectStateBase)
public:
    const FPatrolIntellectData* patrolData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    Vec2 GetNextPoint(Vec2 position) override;
};

/// The state of an enemy that chases the hero. Each destination is the hero's position at the moment when the enemy
/// picks it.
class ChaseIntellectState : public DungeonMoveToIntellectStateBase {
    ZORVAN_CLASS(ChaseIntellectState, DungeonMoveToIntellectStateBase)
public:
    const FChaseIntellectData* chaseData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    Vec2 GetNextPoint(Vec2 position) override;
};

/// Contains the settings for an archer's retreat, which have no effect at present.
class RetreatBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RetreatBehaviorLeaf, SkillLeaf)
public:
    const FRetreatIntellectData* thisData = nullptr;
};

/// The state of an enemy that has the hero within range. It stands still, aims, and uses its basic attack whenever the
/// cooldown is over. During an attack the aim stays as it was when the attack began.
class FightIntellectState : public IntellectState {
    ZORVAN_CLASS(FightIntellectState, IntellectState)
public:
    const FFightIntellectData* thisData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Enter(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Idle(float deltaTime, FProbe* probe) override { attackTimer.Update(deltaTime); }
    void Exit(FProbe* probe) override;
    /// Called when a hit has interrupted the enemy. Cancels the current attack. The next one comes after breakDuration
    /// at the earliest.
    void Hurt(FProbe* probe);

    /// Sets the aim of an enemy to the direction of its target.
    static void UpdateAim(EnemyBranch* enemy);

    RetreatBehaviorLeaf* GetRetreatBehavior() const { return retreatBehaviorLeaf; }

private:
    FIntellectTimer attackTimer;
    RetreatBehaviorLeaf* retreatBehaviorLeaf = New<RetreatBehaviorLeaf>();
    Ref<FIndexProbeContext> fightContext = MakeRef<FIndexProbeContext>();
};

} // namespace Zorvan::Game
