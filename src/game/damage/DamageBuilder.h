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

/// The authored damage of one of the hero's attacks. An attack with a wand power is physical, and grows with the hero's
/// own attack. One without it is magical.
class FHeroDamageDefine : public FDamageDefineBase {
    ZORVAN_CLASS(FHeroDamageDefine, FDamageDefineBase)
public:
    /// The range of the damage, before anything raises it.
    float attack = 0, attackHigh = 0;
    /// The shares of the hero's attack that are added: one of the whole range, one of its upper end alone.
    float _wandPower = 0, wandPowerHigh = 0;
    /// How far the hit pushes its target, in units.
    float _knockBackDistance = 0;
    std::vector<Ptr<DamageTagAsset>> _tags;
    EElemental _elemental = EElemental::None;
    /// The attacker's source sets this list and itself here when it loads its data.
    std::vector<Ptr<DamageOverriderSourceBranch>> overriderList;
    Ptr<HeroAttackerSourceBranch> attackerSourceBranch;

    RandFloat GetAttackRand() const { return {attack, attackHigh}; }
    bool IsPhysical() const { return _wandPower > 0.01f || wandPowerHigh > 0.01f; }
};

/// Knows how descriptions show damage.
class HeroDamageLibrary {
public:
    /// Returns the color of the damage's element. Damage without an element has the color of physical or of magical
    /// damage.
    static Color GetDescribeTextColor(const FHeroDamageDefine& define);
};

/// The base of the builders that work out the damage of a hit. The probe of a builder is the damage record that it
/// fills in.
class BattleDamageBuilderLeaf : public DamageBuilderLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(BattleDamageBuilderLeaf, DamageBuilderLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    static void AddTags(const std::vector<Ptr<DamageTagAsset>>& tagAssets, FDungeonDamage& damage);
};

/// The base of the builders for the attacks of the hero.
class HeroDamageBuilderLeafBase : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(HeroDamageBuilderLeafBase, BattleDamageBuilderLeaf)
public:
    FHeroDamageDefine* damageDefineData = nullptr;
};

/// Works out how hard a hit of the hero is. It picks a value from the range of the attack formula, then decides whether
/// the hit is direct, which makes it the upper end of the range, and last whether it is critical, which multiplies it.
/// It always takes these three random numbers, in this order, so that a run with the same seed repeats.
class HeroDamageBuilderLeaf : public HeroDamageBuilderLeafBase {
    ZORVAN_CLASS(HeroDamageBuilderLeaf, HeroDamageBuilderLeafBase)
public:
    HeroAttackFormulaLeaf* attackFormulaPointer = nullptr;

    void Construct() override;
    void Build(FProbe* probe) override;
    /// Passes on to the attack formula what a rune brings: attributes, and whatever knows its own place in a formula.
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Works out how hard an enemy or a turret hits: a random value from the range of its wand, times its strength. It sets
/// nothing but this value.
class EnemyDamageBuilderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(EnemyDamageBuilderLeaf, BattleDamageBuilderLeaf)
public:
    FEnemyWandStatisticDefine* statisticData = nullptr;

    void Build(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override {}
    /// Returns null if the wand belongs to a turret.
    EnemyBranch* GetEnemyObject() const;
    /// Returns null if the wand belongs to an enemy.
    TurretBranch* GetTurretObject() const;
};

} // namespace Zorvan::Game
