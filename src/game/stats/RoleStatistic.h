#pragma once

#include "game/stats/Statistic.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The numbers that all heroes share.
class FBattleRoleDefaultStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FBattleRoleDefaultStatisticDefine, PlainObject)
public:
    /// The share of the mana that comes back every tenth of a second during a fight, and the seconds of real time after
    /// which a point of wisdom comes back.
    float _manaRecover = 0, wisdomRecoverPeriod = 12;
};

/// How firmly a role stands, and how fast it walks.
class FSurviveStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FSurviveStatisticDefine, PlainObject)
public:
    /// The hits that the role stands before it loses its poise, and its speed in units per second.
    float _poiseHealth = 0, _moveSpeed = 1;
};

/// How strong an enemy is, and what the hero gets for it.
class FEnemyStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FEnemyStatisticDefine, PlainObject)
public:
    int grade = 0;
    /// How much of a wave's budget the enemy takes, and how many stones it drops for each unit of that.
    float supply = 1, dropStone = 0;
    /// Two parts of the enemy's health, which are added. The first is fixed; the second grows with the dungeon's level
    /// and with the enemy's rank.
    float bornHealth = 1, _baseHealth = 1;

    float GetDropStoneTotal() const { return dropStone * supply; }
};

/// Holds the numbers that all heroes share.
class BattleRoleDefaultStatisticSourceAsset : public DataAsset {
    ZORVAN_CLASS(BattleRoleDefaultStatisticSourceAsset, DataAsset)
public:
    FBattleRoleDefaultStatisticDefine* _defaultAttribute = New<FBattleRoleDefaultStatisticDefine>();
};

/// Holds the numbers of a role that fights.
class BattleRoleStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(BattleRoleStatisticSourceBranch, StatisticSourceBranch)
public:
    FSurviveStatisticDefine* _survive = New<FSurviveStatisticDefine>();
};

/// Holds the numbers of an enemy.
class EnemyRoleStatisticSourceBranch : public BattleRoleStatisticSourceBranch {
    ZORVAN_CLASS(EnemyRoleStatisticSourceBranch, BattleRoleStatisticSourceBranch)
public:
    FEnemyStatisticDefine* _enemy = New<FEnemyStatisticDefine>();
};

} // namespace Zorvan::Game
