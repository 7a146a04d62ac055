#pragma once

#include "framework/basics/RandRange.h"
#include "tree/pawn/Intellect.h"

namespace Zorvan::Game {

class EnemyBranch;
class EnemyWandLeaf;
class FlipbookRoleMovementRootBranch;

/// The enemy of whose mind a state or a transit is a part.
EnemyBranch& GetEnemyOf(const Leaf& leaf);
/// The seconds between two uses of a wand; endless for one that is not there.
RandFloat GetCooldownOf(const EnemyWandLeaf* wand);

/// A timer that its owner winds on by hand, so that it stands still while the enemy cannot think.
class FIntellectTimer {
public:
    /// Begins anew, for a time drawn from its period or for so many seconds.
    void Reset() { Reset(periodValue.Get()); }
    void Reset(float seconds) { time = 0, nextTime = seconds; }
    void Update(float deltaTime) {
        if (time < nextTime + 1) time += deltaTime;
    }
    void Clear() { time = -1; }

    /// Whether it has run out, and whether it runs at all.
    bool IsStopped() const { return time > nextTime; }
    bool IsValid() const { return time > -1e-4f; }
    float GetRemain() const { return nextTime - time; }
    RandFloat periodValue;

private:
    float time = -1, nextTime = 0;
};

// In these records a value with its "High" twin is a range to draw from. Move scales are factors on the enemy's speed,
// and turn periods the seconds after which it picks its next goal.

/// How an enemy strolls.
struct FPatrolIntellectData {
    /// Half the side of the square in which goals are drawn.
    float _radius = 5;
    float _moveScale = 0.5f, _moveScaleHigh = 0.8f;
    float _turnPeriod = 2, _turnPeriodHigh = 5;
    /// The square lies around the middle of the room instead of around the enemy.
    bool imprison = false;

    float RandMoveScale() const { return RandFloat::GetRand(_moveScale, _moveScaleHigh); }
    float RandTurnPeriod() const { return RandFloat::GetRand(_turnPeriod, _turnPeriodHigh); }

    static void Describe(RecordBuilder<FPatrolIntellectData>& record);
};

/// How it runs after the hero.
struct FChaseIntellectData {
    float _moveScale = 1, _moveScaleHigh = 0;
    float _turnPeriod = 0.5f, _turnPeriodHigh = 1;

    float RandMoveScale() const { return RandFloat::GetRand(_moveScale, _moveScaleHigh); }
    float RandTurnPeriod() const { return RandFloat::GetRand(_turnPeriod, _turnPeriodHigh); }

    static void Describe(RecordBuilder<FChaseIntellectData>& record);
};

/// When it attacks.
struct FFightIntellectData {
    /// Seconds before the first attack.
    float delay = 1, delayHigh = 1.5f;
    /// Seconds without an attack after its poise was broken.
    float breakDuration = 1;

    float RandDelay() const { return RandFloat::GetRand(delay, delayHigh); }

    static void Describe(RecordBuilder<FFightIntellectData>& record);
};

/// Archers keep it, and nothing acts on it.
struct FRetreatIntellectData {
    float range = 5, speed = 1;

    static void Describe(RecordBuilder<FRetreatIntellectData>& record);
};

/// A state in which the enemy walks, and picks a new goal now and then.
class DungeonMoveToIntellectStateBase : public IntellectState {
    ZORVAN_CLASS(DungeonMoveToIntellectStateBase, IntellectState)
public:
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Runs in every state, so that a goal is due at once after a long while in another.
    void Idle(float deltaTime, FProbe* probe) override { turnTimer.Update(deltaTime); }
    void Exit(FProbe* probe) override;

    void MoveToNextPoint();
    virtual Vec2 GetNextPoint(Vec2 position) { return Vec2(0); }

protected:
    RandFloat moveScale;
    FIntellectTimer turnTimer;

private:
    Ptr<FlipbookRoleMovementRootBranch> movementBranch;
};

/// Strolls about.
class PatrolIntellectState : public DungeonMoveToIntellectStateBase {
    ZORVAN_CLASS(PatrolIntellectState, DungeonMoveToIntellectStateBase)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    Vec2 GetNextPoint(Vec2 position) override;

    const FPatrolIntellectData* patrolData = nullptr;
};

/// Walks to where the hero was when it last looked.
class ChaseIntellectState : public DungeonMoveToIntellectStateBase {
    ZORVAN_CLASS(ChaseIntellectState, DungeonMoveToIntellectStateBase)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    Vec2 GetNextPoint(Vec2 position) override;

    const FChaseIntellectData* chaseData = nullptr;
};

/// Holds an archer's record of retreat for its fight state.
class RetreatBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RetreatBehaviorLeaf, SkillLeaf)
public:
    void SetData(const FRetreatIntellectData* value) { thisData = value; }

private:
    const FRetreatIntellectData* thisData = nullptr;
};

/// Stands, aims, and uses the basic attack whenever its cooldown is over. An attack keeps the aim it began with.
class FightIntellectState : public IntellectState {
    ZORVAN_CLASS(FightIntellectState, IntellectState)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Enter(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Idle(float deltaTime, FProbe* probe) override { attackTimer.Update(deltaTime); }
    void Exit(FProbe* probe) override;
    /// Its poise was broken: an attack under way is lost, and the next one waits.
    void Hurt(FProbe* probe);

    /// Turns an enemy towards its target.
    static void UpdateAim(EnemyBranch* enemy);

    const FFightIntellectData* GetData() const { return thisData; }
    void SetData(const FFightIntellectData* value) { thisData = value; }
    RetreatBehaviorLeaf* GetRetreatBehavior() const { return retreatBehaviorLeaf; }

private:
    const FFightIntellectData* thisData = nullptr;
    FIntellectTimer attackTimer;
    RetreatBehaviorLeaf* retreatBehaviorLeaf = New<RetreatBehaviorLeaf>();
    Ref<FIndexProbeContext> fightContext = MakeRef<FIndexProbeContext>();
};

} // namespace Zorvan::Game
