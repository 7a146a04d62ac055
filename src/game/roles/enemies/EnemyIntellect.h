#pragma once

#include "game/roles/enemies/IntellectTransit.h"

namespace Zorvan::Game {

/// The base of all minds of this game. A mind decides what a role does that no player steers.
class CommonIntellectLeaf : public IntellectLeaf {
    ZORVAN_CLASS(CommonIntellectLeaf, IntellectLeaf)
};

/// The base of the minds that live in a dungeon.
class DungeonIntellectLeaf : public CommonIntellectLeaf {
    ZORVAN_CLASS(DungeonIntellectLeaf, CommonIntellectLeaf)
};

/// The base of the minds of enemies. An enemy whose mind is nothing more than this stands still.
class EnemyIntellectLeaf : public DungeonIntellectLeaf {
    ZORVAN_CLASS(EnemyIntellectLeaf, DungeonIntellectLeaf)
public:
    /// Called when a hit has interrupted the enemy.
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

    void SetPatrol(const FPatrolIntellectData* value) { patrolState->patrolData = value; }
    void SetChase(const FChaseIntellectData* value) { chaseState->chaseData = value; }
    void SetFightData(const FFightIntellectData* value) { fightState->thisData = value; }
    FightIntellectState* GetFight() const { return fightState; }

private:
    PatrolIntellectState* patrolState = New<PatrolIntellectState>();
    ChaseIntellectState* chaseState = New<ChaseIntellectState>();
    FightIntellectState* fightState = New<FightIntellectState>();
    TargetLostIntellectTransit* targetLostTransit = nullptr;

    std::array<IntellectState*, 3> GetStates() const { return {patrolState, chaseState, fightState}; }
};

/// The mind of an archer, which thinks as that of a warrior does.
class ArcherEnemyIntellectLeaf : public WarriorEnemyIntellectLeaf {
    ZORVAN_CLASS(ArcherEnemyIntellectLeaf, WarriorEnemyIntellectLeaf)
public:
    const FRetreatIntellectData* retreat = nullptr;

    void BuildStateMachine() override;
};

/// The base of all sources of minds.
class CommonIntellectSourceBranch : public IntellectSourceBranch {
    ZORVAN_CLASS(CommonIntellectSourceBranch, IntellectSourceBranch)
};

/// The base of the sources of minds that live in a dungeon.
class DungeonIntellectSourceBranch : public CommonIntellectSourceBranch {
    ZORVAN_CLASS(DungeonIntellectSourceBranch, CommonIntellectSourceBranch)
};

/// The base of the sources that create the mind of an enemy.
class EnemyIntellectSourceBranch : public DungeonIntellectSourceBranch {
    ZORVAN_CLASS(EnemyIntellectSourceBranch, DungeonIntellectSourceBranch)
};

/// The source of a warrior's mind, with the data of each of its states.
class WarriorEnemyIntellectSourceBranch : public EnemyIntellectSourceBranch {
    ZORVAN_CLASS(WarriorEnemyIntellectSourceBranch, EnemyIntellectSourceBranch)
public:
    FPatrolIntellectData _patrol;
    FChaseIntellectData _chase;
    FFightIntellectData fight;

    IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) override;
};

/// The source of an archer's mind, with the data of each of its states.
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
