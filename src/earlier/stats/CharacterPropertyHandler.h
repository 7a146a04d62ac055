#pragma once

#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

/// The stats that all fighters have. Here and in the subclasses, a stat whose name ends in Power, Rate or Scale is a
/// percentage.
class CharacterPropertyHandler : public SkillPropertyHandler {
    ZORVAN_CLASS(CharacterPropertyHandler, SkillPropertyHandler)
public:
    Ref<FloatPropertyNode> moveScale = NewFloat(100), rotateScale = NewFloat(100);
    /// Nothing uses this stat. The speed of a monster is MonsterProxySkill::moveSpeedNode.
    Ref<FloatPropertyNode> moveSpeedNode = NewFloat(1);

    void Init(Skill& newSkill) override;
};

/// The attack of the hero's main weapon, as a range from which each hit picks a number. WeaponHighRandAffix can widen
/// the range.
class HeroWeaponRandIntPropertyNode : public RandIntPropertyNode {
public:
    /// In percent. If above 0, the lower end of the weapon's attack becomes 1, and the upper end is raised by this
    /// percentage.
    Ref<FloatPropertyNode> weaponHighRandScale = MakeRef<FloatPropertyNode>();

    void Apply() override;
    /// Returns the given attack range with 1 as its lower end, and with its upper end raised by weaponHighRandScale.
    RandInt GetHighRandAttack(const RandInt& range) const;
};

/// The stats of a hero.
class HeroPropertyHandler : public CharacterPropertyHandler {
    ZORVAN_CLASS(HeroPropertyHandler, CharacterPropertyHandler)
public:
    Ref<HeroWeaponRandIntPropertyNode> weaponMain = MakeRef<HeroWeaponRandIntPropertyNode>();
    /// Affixes may change this stat, but nothing uses it.
    Ref<RandIntPropertyNode> weaponSub = MakeRef<RandIntPropertyNode>();
    Ref<FloatPropertyNode> weaponHighRandScale = NewFloat();
    /// Affixes may change arcane and spirit, but nothing uses them.
    Ref<IntPropertyNode> armorCrack = NewInt(), arcane = NewInt(), spirit = NewInt();
    Ref<FloatPropertyNode> attackScale = NewFloat(100), attackSpeed = NewFloat(), cooldownSpeed = NewFloat();
    Ref<FloatPropertyNode> criticalRate = NewFloat(5), criticalPower = NewFloat(), directRate = NewFloat(5);
    /// Affixes may change dualAttackRate, but nothing uses it.
    Ref<FloatPropertyNode> procedureRate = NewFloat(100), dualAttackRate = NewFloat();
    Ref<IntPropertyNode> healthMax = NewInt(), manaMax = NewInt(), energyRecover = NewInt();
    Ref<FloatPropertyNode> manaSpeed = NewFloat(), energyCostReduce = NewFloat();

    // Bonuses in percent that only count for the skills in one slot of the hero. The name of the stat begins with the
    // slot.
    Ref<FloatPropertyNode> mainAttackPower = NewFloat(), mainElementPower = NewFloat();
    Ref<FloatPropertyNode> mainCriticalRate = NewFloat(), mainCriticalPower = NewFloat(), mainDirectRate = NewFloat();
    Ref<FloatPropertyNode> subAttackPower = NewFloat(), subElementPower = NewFloat();
    Ref<FloatPropertyNode> subCriticalRate = NewFloat(), subCriticalPower = NewFloat(), subDirectRate = NewFloat();
    Ref<FloatPropertyNode> magicAttackPower = NewFloat(), magicElementPower = NewFloat();
    Ref<FloatPropertyNode> magicCriticalRate = NewFloat(), magicCriticalPower = NewFloat(),
                           magicDirectRate = NewFloat();
    Ref<FloatPropertyNode> amuletAttackPower = NewFloat(), runeAttackPower = NewFloat();

    // Bonuses in percent that only count for one kind of hit. elitePower, for example, counts for hits on elite
    // enemies.
    Ref<FloatPropertyNode> elitePower = NewFloat();
    Ref<FloatPropertyNode> swordCategoryPower = NewFloat(), swordCategoryCriticalRate = NewFloat();
    Ref<FloatPropertyNode> fallSwordCategoryPower = NewFloat(), fallCategoryCriticalRate = NewFloat();
    Ref<FloatPropertyNode> waveCategoryPower = NewFloat(), waveCategoryCriticalRate = NewFloat();
    Ref<FloatPropertyNode> flyWaveCategoryPower = NewFloat(), flyWaveCategoryCriticalRate = NewFloat();
    Ref<FloatPropertyNode> chargeCategoryPower = NewFloat(), chargeCategoryCriticalRate = NewFloat();
    Ref<FloatPropertyNode> physicalFlagPower = NewFloat(), magicalFlagPower = NewFloat(), dotFlagPower = NewFloat();
    Ref<FloatPropertyNode> explodeFlagPower = NewFloat(), controlFlagPower = NewFloat();
    Ref<FloatPropertyNode> elementScale = NewFloat(100), elementPower = NewFloat();
    Ref<FloatPropertyNode> metalElementScale = NewFloat(), woodElementScale = NewFloat();
    Ref<FloatPropertyNode> waterElementScale = NewFloat(), fireElementScale = NewFloat(),
                           earthElementScale = NewFloat();

    // Defence, movement and healing.
    Ref<IntPropertyNode> armor = NewInt();
    Ref<FloatPropertyNode> defence = NewFloat(), eliteDefence = NewFloat(), evadeRate = NewFloat(), vulner = NewFloat();
    Ref<FloatPropertyNode> moveSpeed = NewFloat(), healthCharge = NewFloat(), shieldCharge = NewFloat();
    /// While one of these stats is above 0, the hero is immune to all hits of the element in the stat's name.
    Ref<IntPropertyNode> lightElementInvincible = NewInt(), darkElementInvincible = NewInt();
    /// While this stat is above 0, the hero is immune to all hits.
    Ref<IntPropertyNode> globalInvincible = NewInt();

    Ref<FloatPropertyNode> runeCountScale = NewFloat(100), stoneAcquireScale = NewFloat(100);
    Ref<FloatPropertyNode> servantAttackPower = NewFloat(), servantAttackSpeed = NewFloat(100);

    /// A buff whose stacks would count the hero's vigor. Init creates the buff, but nothing uses it.
    Ptr<Buff> vigorBuff;

    /// Fills the table with the stats of `newSkill`, which must be a HeroProxySkill.
    void Init(Skill& newSkill) override;
    /// Sets the maximum health and mana of the hero's body to the stats healthMax and manaMax. Also copies the attack
    /// and the speed of the hero's main weapon into the stats weaponMain and attackSpeed.
    void Apply() override;
    Hero* GetOwner() const;
    HeroProxySkill* GetProxy() const;
};

/// The stats of a monster. A stat whose name ends in "vulner" raises the damage that the monster takes, in percent. The
/// stat vulner applies to all hits, and swordVulner, for example, only to hits with swords.
class MonsterPropertyHandler : public CharacterPropertyHandler {
    ZORVAN_CLASS(MonsterPropertyHandler, CharacterPropertyHandler)
public:
    Ref<RandIntPropertyNode> weapon = MakeRef<RandIntPropertyNode>();
    Ref<FloatPropertyNode> attackScale = NewFloat(100);
    Ref<FloatPropertyNode> vulner = NewFloat(), mainVulner = NewFloat(), subVulner = NewFloat(),
                           magicVulner = NewFloat();
    Ref<FloatPropertyNode> amuletVulner = NewFloat(), waveVulner = NewFloat(), swordVulner = NewFloat();
    Ref<FloatPropertyNode> criticalHurtRate = NewFloat(), directHurtRate = NewFloat();
    Ref<IntPropertyNode> armor = NewInt();

    /// Fills the table with the stats of `newSkill`, which must be a MonsterProxySkill.
    void Init(Skill& newSkill) override;
};

} // namespace Zorvan::Game::Earlier
