#pragma once

#include "framework/basics/RandRange.h"
#include "game/stats/Statistic.h"

namespace Zorvan::Game {

/// The damage and the cooldown of an enemy's wand are picked at random. These are their upper limits.
struct FEnemyWandStatisticHighDefine {
    float attack = 0, _cooldown = 3;

    static void Describe(RecordBuilder<FEnemyWandStatisticHighDefine>& record);
};

/// The damage of an enemy's wand, and how often the enemy uses it.
class FEnemyWandStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FEnemyWandStatisticDefine, PlainObject)
public:
    /// The lower limits for the damage and for the seconds between two uses. The upper limits are in `high`.
    float attack = 0, _cooldown = 3;
    FEnemyWandStatisticHighDefine high;

    /// Returns the range of the damage. If `attack` is negative, the range contains only that value.
    RandFloat GetAttackRand() const { return RandFloat::NewOver(attack, high.attack, 0); }
    RandFloat GetCooldownRand() const { return RandFloat::NewOver(_cooldown, high._cooldown, 0); }
};

/// The speed and the price of a hero's wand.
class FHeroWandStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FHeroWandStatisticDefine, PlainObject)
public:
    /// The pose is the animation that the hero plays when he uses the wand. _attackSpeed is the number of poses per
    /// second. Each point of the hero's attack speed raises this number by the fraction _attackSpeedScale. _cooldown is
    /// in seconds. Each point of the hero's cooldown speed makes the cooldown faster by the fraction _cooldownScale.
    float _attackSpeed = 0, _attackSpeedScale = 0.005f, _cooldown = 0, _cooldownScale = 0.01f;
    float _manaCost = 0;
    /// The fraction of the normal walking speed with which the hero can move during the pose.
    float _poseMoveScale = 1;
    bool _controlAim = false;
};

/// Holds the stats of an enemy's wand.
class EnemyWandStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(EnemyWandStatisticSourceBranch, StatisticSourceBranch)
public:
    FEnemyWandStatisticDefine* _wand = New<FEnemyWandStatisticDefine>();
};

/// Holds the stats of a hero's wand.
class HeroWandStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(HeroWandStatisticSourceBranch, StatisticSourceBranch)
public:
    FHeroWandStatisticDefine* _wand = New<FHeroWandStatisticDefine>();
};

} // namespace Zorvan::Game
