#pragma once

#include "game/roles/enemies/IntellectTransit.h"

namespace Zorvan::Game {

/// The base of all minds of this game.
class CommonIntellectLeaf : public IntellectLeaf {
    ZORVAN_CLASS(CommonIntellectLeaf, IntellectLeaf)
};

/// The base of the minds that live in a dungeon.
class DungeonIntellectLeaf : public CommonIntellectLeaf {
    ZORVAN_CLASS(DungeonIntellectLeaf, CommonIntellectLeaf)
};

/// The mind of an enemy. This base has none: it stands and does nothing.
class EnemyIntellectLeaf : public DungeonIntellectLeaf {
    ZORVAN_CLASS(EnemyIntellectLeaf, DungeonIntellectLeaf)
public:
    /// A hit has broken the enemy's poise.
    virtual void Hurt(FProbe* probe) {}

    EnemyBranch* GetEnemy() const;
};

/// The mind of an ordinary beast. While the beast cannot act, no time passes in it.
///
///     patrol  -- sees the hero, or is hurt -->  chase  -- comes within range -->  fight
///             <-- has lost it for 5 s --------         <-- it gets out of range --
///
/// The hero's death leads back to the patrol from both.
class WarriorEnemyIntellectLeaf : public EnemyIntellectLeaf {
    ZORVAN_CLASS(WarriorEnemyIntellectLeaf, EnemyIntellectLeaf)
public:
    void Construct() override;
    void BuildStateMachine() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Start(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Hurt(FProbe* probe) override;

    const FPatrolIntellectData* GetPatrol() const { return patrolState->patrolData; }
    void SetPatrol(const FPatrolIntellectData* value) { patrolState->patrolData = value; }
    const FChaseIntellectData* GetChase() const { return chaseState->chaseData; }
    void SetChase(const FChaseIntellectData* value) { chaseState->chaseData = value; }
    const FFightIntellectData* GetFightData() const { return fightState->GetData(); }
    void SetFightData(const FFightIntellectData* value) { fightState->SetData(value); }
    FightIntellectState* GetFight() const { return fightState; }

private:
    PatrolIntellectState* patrolState = New<PatrolIntellectState>();
    ChaseIntellectState* chaseState = New<ChaseIntellectState>();
    FightIntellectState* fightState = New<FightIntellectState>();
    TargetLostIntellectTransit* targetLostTransit = nullptr;

    std::array<IntellectState*, 3> GetStates() const { return {patrolState, chaseState, fightState}; }
};

/// Thinks as a warrior does.
class ArcherEnemyIntellectLeaf : public WarriorEnemyIntellectLeaf {
    ZORVAN_CLASS(ArcherEnemyIntellectLeaf, WarriorEnemyIntellectLeaf)
public:
    void BuildStateMachine() override;

    const FRetreatIntellectData* retreat = nullptr;
};

/// The base of all sources of minds.
class CommonIntellectSourceBranch : public IntellectSourceBranch {
    ZORVAN_CLASS(CommonIntellectSourceBranch, IntellectSourceBranch)
};

/// The base of the sources of minds that live in a dungeon.
class DungeonIntellectSourceBranch : public CommonIntellectSourceBranch {
    ZORVAN_CLASS(DungeonIntellectSourceBranch, CommonIntellectSourceBranch)
};

/// Makes a mind for the enemy behaviour that asks, which then constructs it.
class EnemyIntellectSourceBranch : public DungeonIntellectSourceBranch {
    ZORVAN_CLASS(EnemyIntellectSourceBranch, DungeonIntellectSourceBranch)
};

/// Makes the mind of a warrior, with a record for each of its states.
class WarriorEnemyIntellectSourceBranch : public EnemyIntellectSourceBranch {
    ZORVAN_CLASS(WarriorEnemyIntellectSourceBranch, EnemyIntellectSourceBranch)
public:
    FPatrolIntellectData _patrol;
    FChaseIntellectData _chase;
    FFightIntellectData fight;

    IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) override;
};

/// The same for an archer.
class ArcherEnemyIntellectSourceBranch : public EnemyIntellectSourceBranch {
    ZORVAN_CLASS(ArcherEnemyIntellectSourceBranch, EnemyIntellectSourceBranch)
public:
    FPatrolIntellectData patrol;
    FChaseIntellectData chase;
    FFightIntellectData fight;
    FRetreatIntellectData retreat;

    IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
