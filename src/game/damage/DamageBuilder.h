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

/// The authored damage of one of the hero's attacks. With a wand power it is physical and grows with the hero's attack;
/// without one it is magical.
class FHeroDamageDefine : public FDamageDefineBase {
    ZORVAN_CLASS(FHeroDamageDefine, FDamageDefineBase)
public:
    float attack = 0, attackHigh = 0;
    /// Shares of the hero's attack: of its range, and of its upper end alone.
    float _wandPower = 0, wandPowerHigh = 0;
    /// In units.
    float _knockBackDistance = 0;
    std::vector<Ptr<DamageTagAsset>> _tags;
    EElemental _elemental = EElemental::None;

    RandFloat GetAttackRand() const { return {attack, attackHigh}; }
    bool IsPhysical() const { return _wandPower > 0.01f || wandPowerHigh > 0.01f; }
    /// Both are set when the attacker's source loads its data.
    std::vector<Ptr<DamageOverriderSourceBranch>> overriderList;
    Ptr<HeroAttackerSourceBranch> attackerSourceBranch;
};

/// How damage is shown in descriptions.
class HeroDamageLibrary {
public:
    /// That of its element; without one, that of physical or of magical damage.
    static Color GetDescribeTextColor(const FHeroDamageDefine& define);
};

/// Fills the damage record that it is given as its probe.
class BattleDamageBuilderLeaf : public DamageBuilderLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(BattleDamageBuilderLeaf, DamageBuilderLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    static void AddTags(const std::vector<Ptr<DamageTagAsset>>& tagAssets, FDungeonDamage& damage);
};

/// A builder that reads the damage of one of the hero's attacks.
class HeroDamageBuilderLeafBase : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(HeroDamageBuilderLeafBase, BattleDamageBuilderLeaf)
public:
    FHeroDamageDefine* damageDefineData = nullptr;
};

/// Draws a hit from its formula's range, then tries for a direct hit, which takes the upper end, and then for a
/// critical one, which multiplies. It always makes these three draws, in this order.
class HeroDamageBuilderLeaf : public HeroDamageBuilderLeafBase {
    ZORVAN_CLASS(HeroDamageBuilderLeaf, HeroDamageBuilderLeafBase)
public:
    void Construct() override;
    void Build(FProbe* probe) override;
    /// Attributes and whatever knows its place in a formula go to the attack formula.
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    HeroAttackFormulaLeaf* attackFormulaPointer = nullptr;
};

/// Draws a hit from a wand's range, scaled by the strength of the enemy or turret that it belongs to. It writes nothing
/// but the value.
class EnemyDamageBuilderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(EnemyDamageBuilderLeaf, BattleDamageBuilderLeaf)
public:
    void Build(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override {}
    FEnemyWandStatisticDefine* statisticData = nullptr;
    EnemyBranch* GetEnemyObject() const;
    TurretBranch* GetTurretObject() const;
};

} // namespace Zorvan::Game
