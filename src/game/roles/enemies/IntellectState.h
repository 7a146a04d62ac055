#pragma once

#include "framework/basics/RandRange.h"
#include "tree/pawn/Intellect.h"

namespace Zorvan::Game {

class EnemyBranch;
class EnemyWandLeaf;
class FlipbookRoleMovementRootBranch;

/// Returns the enemy that a state or a transit belongs to.
EnemyBranch& GetEnemyOf(const Leaf& leaf);
/// Returns the cooldown of a wand in seconds. It is endless when the wand is null.
RandFloat GetCooldownOf(const EnemyWandLeaf* wand);

/// A timer that runs only while its owner updates it. So it stands still while the enemy can't think.
class FIntellectTimer {
public:
    /// The range in seconds from which Reset picks a time.
    RandFloat periodValue;

    /// Starts the timer anew, for a time that is picked at random from its period.
    void Reset() { Reset(periodValue.Get()); }
    /// Starts the timer anew, for so many seconds.
    void Reset(float seconds) { time = 0, nextTime = seconds; }
    void Update(float deltaTime) {
        if (time < nextTime + 1) time += deltaTime;
    }
    /// Stops the timer without letting it run out.
    void Clear() { time = -1; }

    /// Tells whether the time is over.
    bool IsStopped() const { return time > nextTime; }
    /// Tells whether the timer was started and not cleared since.
    bool IsValid() const { return time > -1e-4f; }
    /// Returns the seconds that are left.
    float GetRemain() const { return nextTime - time; }

private:
    float time = -1, nextTime = 0;
};

// In these records, a field and the one of the same name with "High" are the ends of a range from which a value is
// picked at random. Move scales are factors on the enemy's speed, and turn periods the seconds after which it picks its
// next goal.

/// How an enemy strolls while it doesn't see the hero.
struct FPatrolIntellectData {
    /// Goals lie in a square around the enemy. This is half the length of its sides, in units.
    float _radius = 5;
    float _moveScale = 0.5f, _moveScaleHigh = 0.8f;
    float _turnPeriod = 2, _turnPeriodHigh = 5;
    /// Whether the square lies around the middle of the room instead.
    bool imprison = false;

    float RandMoveScale() const { return RandFloat::GetRand(_moveScale, _moveScaleHigh); }
    float RandTurnPeriod() const { return RandFloat::GetRand(_turnPeriod, _turnPeriodHigh); }

    static void Describe(RecordBuilder<FPatrolIntellectData>& record);
};

/// How an enemy runs after the hero.
struct FChaseIntellectData {
    float _moveScale = 1, _moveScaleHigh = 0;
    float _turnPeriod = 0.5f, _turnPeriodHigh = 1;

    float RandMoveScale() const { return RandFloat::GetRand(_moveScale, _moveScaleHigh); }
    float RandTurnPeriod() const { return RandFloat::GetRand(_turnPeriod, _turnPeriodHigh); }

    static void Describe(RecordBuilder<FChaseIntellectData>& record);
};

/// When an enemy attacks.
struct FFightIntellectData {
    /// The time before the first attack, in seconds.
    float delay = 1, delayHigh = 1.5f;
    /// How long an enemy doesn't attack after a hit has interrupted it, in seconds.
    float breakDuration = 1;

    float RandDelay() const { return RandFloat::GetRand(delay, delayHigh); }

    static void Describe(RecordBuilder<FFightIntellectData>& record);
};

/// How an archer would retreat. Archers don't retreat so far, so this has no effect.
struct FRetreatIntellectData {
    float range = 5, speed = 1;

    static void Describe(RecordBuilder<FRetreatIntellectData>& record);
};

/// The base of the states in which an enemy walks and picks a new goal now and then.
class DungeonMoveToIntellectStateBase : public IntellectState {
    ZORVAN_CLASS(DungeonMoveToIntellectStateBase, IntellectState)
public:
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Updates the timer in all other states too, so that the enemy picks a new goal as soon as it returns to this one.
    void Idle(float deltaTime, FProbe* probe) override { turnTimer.Update(deltaTime); }
    void Exit(FProbe* probe) override;

    void MoveToNextPoint();
    /// Returns the next goal of an enemy at the given position.
    virtual Vec2 GetNextPoint(Vec2 position) { return Vec2(0); }

protected:
    RandFloat moveScale;
    FIntellectTimer turnTimer;

private:
    Ptr<FlipbookRoleMovementRootBranch> movementBranch;
};

/// The state of an enemy that doesn't see the hero, and strolls about.
class PatrolIntellectState : public DungeonMoveToIntellectStateBase {
    ZORVAN_CLASS(PatrolIntellectState, DungeonMoveToIntellectStateBase)
public:
    const FPatrolIntellectData* patrolData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    Vec2 GetNextPoint(Vec2 position) override;
};

/// The state of an enemy that runs after the hero. It walks to where the hero was when it picked its goal.
class ChaseIntellectState : public DungeonMoveToIntellectStateBase {
    ZORVAN_CLASS(ChaseIntellectState, DungeonMoveToIntellectStateBase)
public:
    const FChaseIntellectData* chaseData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    Vec2 GetNextPoint(Vec2 position) override;
};

/// Holds the data of an archer's retreat, which has no effect so far.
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
    /// Called when a hit has interrupted the enemy. The attack that it was making is lost, and the next one has to
    /// wait.
    void Hurt(FProbe* probe);

    /// Turns an enemy towards its target.
    static void UpdateAim(EnemyBranch* enemy);

    RetreatBehaviorLeaf* GetRetreatBehavior() const { return retreatBehaviorLeaf; }

private:
    FIntellectTimer attackTimer;
    RetreatBehaviorLeaf* retreatBehaviorLeaf = New<RetreatBehaviorLeaf>();
    Ref<FIndexProbeContext> fightContext = MakeRef<FIndexProbeContext>();
};

} // namespace Zorvan::Game
