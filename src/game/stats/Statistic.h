#pragma once

#include "framework/basics/RandRange.h"
#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

class HeroCultivationLeaf;

// The authored base numbers of roles, wands and heroes, and the branches and assets that hold them.

/// What all heroes have in common.
class FBattleRoleDefaultStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FBattleRoleDefaultStatisticDefine, PlainObject)
public:
    /// Mana that comes back by itself, and the seconds between two recoveries of wisdom.
    float _manaRecover = 0, wisdomRecoverPeriod = 12;
};

/// How firmly a role stands and how fast it walks, in units a second.
class FSurviveStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FSurviveStatisticDefine, PlainObject)
public:
    float _poiseHealth = 0, _moveSpeed = 1;

    float GetMoveSpeed() const { return _moveSpeed; }
};

/// How strong an enemy is, and what it is worth.
class FEnemyStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FEnemyStatisticDefine, PlainObject)
public:
    int grade = 0;
    /// How much room it takes in a wave, and the stones that it drops for each unit of that.
    float supply = 1, dropStone = 0;
    /// Both are points of health, and add up. The first is fixed; the second grows with the dungeon's level and the
    /// rank.
    float bornHealth = 1, _baseHealth = 1;

    int GetGrade() const { return grade; }
    float GetDropStoneTotal() const { return dropStone * supply; }
};

/// The upper ends of an enemy wand's ranges.
struct FEnemyWandStatisticHighDefine {
    float attack = 0, _cooldown = 3;

    static void Describe(RecordBuilder<FEnemyWandStatisticHighDefine>& record);
};

/// The damage of an enemy's wand, and the seconds between its uses.
class FEnemyWandStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FEnemyWandStatisticDefine, PlainObject)
public:
    float attack = 0, _cooldown = 3;
    FEnemyWandStatisticHighDefine high;

    float GetAttackHigh() const { return high.attack; }
    float GetCooldownHigh() const { return high._cooldown; }
    /// A range whose lower end is negative is that end alone.
    RandFloat GetAttackRand() const { return RandFloat::NewOver(attack, high.attack, 0); }
    RandFloat GetCooldownRand() const { return RandFloat::NewOver(_cooldown, high._cooldown, 0); }
};

/// The pace and price of a hero's wand.
class FHeroWandStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FHeroWandStatisticDefine, PlainObject)
public:
    /// Each scale says how much faster one point of the hero's attack speed or cooldown speed makes the wand.
    float _attackSpeed = 0, _attackSpeedScale = 0.005f, _cooldown = 0, _cooldownScale = 0.01f;
    float _manaCost = 0;
    /// The share of the walking speed that is left during the pose.
    float _poseMoveScale = 1;
    bool _controlAim = false;
};

/// The primary attributes that a hero class begins with.
class FVesselStatisticDefine : public PlainObject {
    ZORVAN_CLASS(FVesselStatisticDefine, PlainObject)
public:
    float _strength = 0, attack = 0, attackHigh = 0;
    float _spirit = 0, _intellect = 0, _mental = 0, _stamina = 0, _defence = 0, _healing = 0, _agility = 0;
    /// Fractions: 0.1 is one hit in ten, and a tenth more damage.
    float _criticalRate = 0, _criticalPower = 0;
    float _healthMax = 0, _manaMax = 0;
};

/// How much a hero class makes of each element's power.
class FElementalRootDefine : public PlainObject {
    ZORVAN_CLASS(FElementalRootDefine, PlainObject)
public:
    float _metal = 0, _wood = 0, _water = 0, _fire = 0, _earth = 0;
};

/// The three attributes that grow with the cultivation level.
struct FVesselGrowDefine {
    float _strength = 0, _healthMax = 0, healing = 0;

    static void Describe(RecordBuilder<FVesselGrowDefine>& record);
};

/// Where heroes end up: their values at the highest main level, and what the highest sub level adds.
class VesselGrowDefine : public DataAsset {
    ZORVAN_CLASS(VesselGrowDefine, DataAsset)
public:
    FVesselGrowDefine _mainTop, _subTop;
};

/// Holds the numbers that all heroes share.
class BattleRoleDefaultStatisticSourceAsset : public DataAsset {
    ZORVAN_CLASS(BattleRoleDefaultStatisticSourceAsset, DataAsset)
public:
    FBattleRoleDefaultStatisticDefine* _defaultAttribute = New<FBattleRoleDefaultStatisticDefine>();
};

/// The base of the branches that hold base numbers.
class StatisticSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(StatisticSourceBranch, SkillSourceBranch)
};

/// The base numbers of anybody who fights.
class BattleRoleStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(BattleRoleStatisticSourceBranch, StatisticSourceBranch)
public:
    FSurviveStatisticDefine* _survive = New<FSurviveStatisticDefine>();
};

/// The base numbers of an enemy.
class EnemyRoleStatisticSourceBranch : public BattleRoleStatisticSourceBranch {
    ZORVAN_CLASS(EnemyRoleStatisticSourceBranch, BattleRoleStatisticSourceBranch)
public:
    FEnemyStatisticDefine* _enemy = New<FEnemyStatisticDefine>();

    FEnemyStatisticDefine* GetEnemy() const { return _enemy; }
};

/// The base numbers of an enemy's wand.
class EnemyWandStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(EnemyWandStatisticSourceBranch, StatisticSourceBranch)
public:
    FEnemyWandStatisticDefine* _wand = New<FEnemyWandStatisticDefine>();
};

/// The base numbers of a hero's wand.
class HeroWandStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(HeroWandStatisticSourceBranch, StatisticSourceBranch)
public:
    FHeroWandStatisticDefine* _wand = New<FHeroWandStatisticDefine>();
};

/// The base numbers of a hero class.
class VesselStatisticSourceBranch : public StatisticSourceBranch {
    ZORVAN_CLASS(VesselStatisticSourceBranch, StatisticSourceBranch)
public:
    FVesselStatisticDefine* _basic = New<FVesselStatisticDefine>();
    FElementalRootDefine* _elementalRoot = New<FElementalRootDefine>();
};

/// Makes a leaf a part of a hero's cultivation.
template<class Base> class CultivationPart : public Base {
public:
    HeroCultivationLeaf* GetCultivation() const { return thisHeroCultivateLeaf; }
    void SetCultivation(HeroCultivationLeaf* value) { thisHeroCultivateLeaf = value; }

private:
    HeroCultivationLeaf* thisHeroCultivateLeaf = nullptr;
};

/// Two parts of a hero's cultivation that hold nothing of their own.
class MeridianLeaf : public CultivationPart<SkillLeaf> {
    ZORVAN_CLASS(MeridianLeaf, CultivationPart<SkillLeaf>)
};
class SoulLeaf : public CultivationPart<SkillLeaf> {
    ZORVAN_CLASS(SoulLeaf, CultivationPart<SkillLeaf>)
};

} // namespace Zorvan::Game
