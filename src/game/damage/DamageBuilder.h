#pragma once

#include "framework/basics/RandRange.h"
#include "game/damage/DamageTag.h"
#include "game/damage/DungeonDamage.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class DamageOverriderSourceBranch;
class EnemyBranch;
class FEnemyWandStatisticDefine;
class HeroAttackerSourceBranch;
class HeroAttackFormulaLeaf;
class TurretBranch;

/// The damage settings of one of the hero's attacks. If a wand power is set, the damage is physical and grows with the
/// hero's attack. Otherwise the damage is magical.
class FHeroDamageDefine : public FDamageDefineBase {
    ZORVAN_CLASS(FHeroDamageDefine, FDamageDefineBase)
public:
    /// The range of the damage, before anything raises it.
    float attack = 0, attackHigh = 0;
    /// How much of the hero's attack is added to the damage. For an attack from `low` to `high`, the lower end of the
    /// damage grows by _wandPower * low + wandPowerHigh * high, and the upper end by
    /// _wandPower * high + wandPowerHigh * high.
    float _wandPower = 0, wandPowerHigh = 0;
    /// How far the hit pushes its target, in units.
    float _knockBackDistance = 0;
    std::vector<Ptr<DamageTagAsset>> _tags;
    EElemental _elemental = EElemental::None;
    /// Content does not set overriderList and attackerSourceBranch. The HeroAttackerSourceBranch that owns this record
    /// sets them when it is loaded.
    std::vector<Ptr<DamageOverriderSourceBranch>> overriderList;
    Ptr<HeroAttackerSourceBranch> attackerSourceBranch;

    RandFloat GetAttackRand() const { return {attack, attackHigh}; }
    bool IsPhysical() const { return _wandPower > 0.01f || wandPowerHigh > 0.01f; }
};

/// Helper functions for damage in description texts.
class HeroDamageLibrary {
public:
    /// Returns the color of the damage's element. Damage without an element has the color of physical or of magical
    /// damage.
    static Color GetDescribeTextColor(const FHeroDamageDefine& define);
};

/// Base class for the builders that calculate the damage of a hit. Build gets the damage record as its probe and fills
/// it in.
class BattleDamageBuilderLeaf : public DamageBuilderLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(BattleDamageBuilderLeaf, DamageBuilderLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    static void AddTags(const std::vector<Ptr<DamageTagAsset>>& tagAssets, FDungeonDamage& damage);
};

/// Base class for builders that calculate the damage of the hero's attacks.
class HeroDamageBuilderLeafBase : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(HeroDamageBuilderLeafBase, BattleDamageBuilderLeaf)
public:
    FHeroDamageDefine* damageDefineData = nullptr;
};

/// Calculates the damage of a hit of the hero:
///
///     1. A value is picked at random from the range of the attack formula.
///     2. By chance, the hit is direct: the upper end of the range is used instead.
///     3. By chance, the hit is critical: the damage is multiplied.
///
/// Each step always takes one random number, so that a run with the same seed can be repeated.
class HeroDamageBuilderLeaf : public HeroDamageBuilderLeafBase {
    ZORVAN_CLASS(HeroDamageBuilderLeaf, HeroDamageBuilderLeafBase)
public:
    HeroAttackFormulaLeaf* attackFormulaPointer = nullptr;

    void Construct() override;
    void Build(FProbe* probe) override;
    /// Adds `element`, for example an attribute from a rune, to the attack formula.
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Calculates the damage that an enemy or a turret deals with a hit: a random value from the damage range of the
/// attacker's wand, times the attacker's attack scale.
class EnemyDamageBuilderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(EnemyDamageBuilderLeaf, BattleDamageBuilderLeaf)
public:
    FEnemyWandStatisticDefine* statisticData = nullptr;

    void Build(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override {}
    /// Returns the enemy that attacks, or null if a turret does.
    EnemyBranch* GetEnemyObject() const;
    /// Returns the turret that attacks, or null if an enemy does.
    TurretBranch* GetTurretObject() const;
};

} // namespace Zorvan::Game
