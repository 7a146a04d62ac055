#pragma once

#include "game/roles/enemies/IntellectTransit.h"

namespace Zorvan::Game {

/// Base class for the artificial intelligence of roles that no player controls.
class CommonIntellectLeaf : public IntellectLeaf {
    ZORVAN_CLASS(CommonIntellectLeaf, IntellectLeaf)
};

/// Base class for the artificial intelligence of roles in dungeons.
class DungeonIntellectLeaf : public CommonIntellectLeaf {
    ZORVAN_CLASS(DungeonIntellectLeaf, CommonIntellectLeaf)
};

/// Base class for the artificial intelligence of enemies. An enemy that has only this base class stands still.
class EnemyIntellectLeaf : public DungeonIntellectLeaf {
    ZORVAN_CLASS(EnemyIntellectLeaf, DungeonIntellectLeaf)
public:
    /// Called when a hit has interrupted the enemy.
    virtual void Hurt(FProbe* probe) {}

    EnemyBranch* GetEnemy() const;
};

/// The artificial intelligence of an ordinary beast. It is paused while the beast cannot act. Its states are:
///
///     patrol  -- sees the hero, or is hurt -->  chase  -- comes within range -->  fight
///             <-- has lost the hero for 5 s --         <-- gets out of range ---
///
/// If the hero dies, both the chase and the fight change to the patrol.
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

/// The artificial intelligence of an archer. An archer behaves like a warrior.
class ArcherEnemyIntellectLeaf : public WarriorEnemyIntellectLeaf {
    ZORVAN_CLASS(ArcherEnemyIntellectLeaf, WarriorEnemyIntellectLeaf)
public:
    const FRetreatIntellectData* retreat = nullptr;

    void BuildStateMachine() override;
};

/// Base class for components that create artificial intelligence.
class CommonIntellectSourceBranch : public IntellectSourceBranch {
    ZORVAN_CLASS(CommonIntellectSourceBranch, IntellectSourceBranch)
};

/// Base class for components that create the artificial intelligence of roles in dungeons.
class DungeonIntellectSourceBranch : public CommonIntellectSourceBranch {
    ZORVAN_CLASS(DungeonIntellectSourceBranch, CommonIntellectSourceBranch)
};

/// Base class for components that create the artificial intelligence of enemies.
class EnemyIntellectSourceBranch : public DungeonIntellectSourceBranch {
    ZORVAN_CLASS(EnemyIntellectSourceBranch, DungeonIntellectSourceBranch)
};

/// Creates the artificial intelligence of a warrior. Contains the settings for each of its states.
class WarriorEnemyIntellectSourceBranch : public EnemyIntellectSourceBranch {
    ZORVAN_CLASS(WarriorEnemyIntellectSourceBranch, EnemyIntellectSourceBranch)
public:
    FPatrolIntellectData _patrol;
    FChaseIntellectData _chase;
    FFightIntellectData fight;

    IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) override;
};

/// Creates the artificial intelligence of an archer. Contains the settings for each of its states.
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
