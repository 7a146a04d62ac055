#pragma once

#include "game/stats/Statistic.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The stats that all heroes share: how fast they recover mana and wisdom.
class FBattleRoleDefaultStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FBattleRoleDefaultStatisticDefine, PlainObject)
public:
    /// _manaRecover is the fraction of the maximum mana that the hero gets back every 0.1 seconds during a fight.
    /// wisdomRecoverPeriod is the time until he gets back a point of wisdom, in seconds of real time.
    float _manaRecover = 0, wisdomRecoverPeriod = 12;
};

/// The poise and the speed of a role.
class FSurviveStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FSurviveStatisticDefine, PlainObject)
public:
    /// If _poiseHealth is at least 0 and less than 1, each hit interrupts the enemy, except damage over time. With any
    /// other value, hits never interrupt the enemy. _moveSpeed is in units per second.
    float _poiseHealth = 0, _moveSpeed = 1;
};

/// The strength of an enemy, and what the hero gets for defeating it.
class FEnemyStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FEnemyStatisticDefine, PlainObject)
public:
    int grade = 0;
    /// `supply` is the part of a wave's budget that the enemy uses up. The enemy drops supply * dropStone stones.
    float supply = 1, dropStone = 0;
    /// The enemy's health is the sum of both values. Only _baseHealth grows with the level of the dungeon and the rank
    /// of the enemy.
    float bornHealth = 1, _baseHealth = 1;

    float GetDropStoneTotal() const { return dropStone * supply; }
};

/// Holds the stats that all heroes share: how fast they recover mana and wisdom.
class BattleRoleDefaultStatisticSourceAsset : public DataAsset {
    ZORVAN_CLASS(BattleRoleDefaultStatisticSourceAsset, DataAsset)
public:
    FBattleRoleDefaultStatisticDefine* _defaultAttribute = New<FBattleRoleDefaultStatisticDefine>();
};

/// Holds the stats of a role that fights, such as its speed.
class BattleRoleStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(BattleRoleStatisticSourceBranch, StatisticSourceBranch)
public:
    FSurviveStatisticDefine* _survive = New<FSurviveStatisticDefine>();
};

/// Holds the stats of an enemy, such as its health and speed.
class EnemyRoleStatisticSourceBranch : public BattleRoleStatisticSourceBranch {
    ZORVAN_CLASS(EnemyRoleStatisticSourceBranch, BattleRoleStatisticSourceBranch)
public:
    FEnemyStatisticDefine* _enemy = New<FEnemyStatisticDefine>();
};

} // namespace Zorvan::Game
