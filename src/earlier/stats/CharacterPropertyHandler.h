#pragma once

#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

/// Holds the stats that every fighter's body has. Powers, rates and scales are percentages, here and in the subclasses.
class CharacterPropertyHandler : public SkillPropertyHandler {
    ZORVAN_CLASS(CharacterPropertyHandler, SkillPropertyHandler)
public:
    Ref<FloatPropertyNode> moveScale = NewFloat(100), rotateScale = NewFloat(100);
    Ref<FloatPropertyNode> moveSpeedNode = NewFloat(1); ///< Content cannot change it, since it has no key.

    void Init(Skill& newSkill) override;
};

/// Holds the attack of the hero's main weapon. An affix can widen it, from 1 to beyond its usual upper end.
class HeroWeaponRandIntPropertyNode : public RandIntPropertyNode {
public:
    /// The percentage by which the upper end grows; up to 0.01 the range stays as it is.
    Ref<FloatPropertyNode> weaponHighRandScale = MakeRef<FloatPropertyNode>();

    void Apply() override;
    RandInt GetHighRandAttack(const RandInt& range) const;
};

/// Holds the stats of a hero.
class HeroPropertyHandler : public CharacterPropertyHandler {
    ZORVAN_CLASS(HeroPropertyHandler, CharacterPropertyHandler)
public:
    Ref<HeroWeaponRandIntPropertyNode> weaponMain = MakeRef<HeroWeaponRandIntPropertyNode>();
    Ref<RandIntPropertyNode> weaponSub = MakeRef<RandIntPropertyNode>();
    Ref<FloatPropertyNode> weaponHighRandScale = NewFloat();
    Ref<IntPropertyNode> armorCrack = NewInt(), arcane = NewInt(), spirit = NewInt();
    Ref<FloatPropertyNode> attackScale = NewFloat(100), attackSpeed = NewFloat(), cooldownSpeed = NewFloat();
    Ref<FloatPropertyNode> criticalRate = NewFloat(5), criticalPower = NewFloat(), directRate = NewFloat(5);
    Ref<FloatPropertyNode> procedureRate = NewFloat(100), dualAttackRate = NewFloat();
    Ref<IntPropertyNode> healthMax = NewInt(), manaMax = NewInt(), energyRecover = NewInt();
    Ref<FloatPropertyNode> manaSpeed = NewFloat(), energyCostReduce = NewFloat();

    // Bonuses for the skills of one slot.
    Ref<FloatPropertyNode> mainAttackPower = NewFloat(), mainElementPower = NewFloat();
    Ref<FloatPropertyNode> mainCriticalRate = NewFloat(), mainCriticalPower = NewFloat(), mainDirectRate = NewFloat();
    Ref<FloatPropertyNode> subAttackPower = NewFloat(), subElementPower = NewFloat();
    Ref<FloatPropertyNode> subCriticalRate = NewFloat(), subCriticalPower = NewFloat(), subDirectRate = NewFloat();
    Ref<FloatPropertyNode> magicAttackPower = NewFloat(), magicElementPower = NewFloat();
    Ref<FloatPropertyNode> magicCriticalRate = NewFloat(), magicCriticalPower = NewFloat(),
                           magicDirectRate = NewFloat();
    Ref<FloatPropertyNode> amuletAttackPower = NewFloat(), runeAttackPower = NewFloat();

    // Bonuses for one kind of hit.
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

    // Staying alive.
    Ref<IntPropertyNode> armor = NewInt();
    Ref<FloatPropertyNode> defence = NewFloat(), eliteDefence = NewFloat(), evadeRate = NewFloat(), vulner = NewFloat();
    Ref<FloatPropertyNode> moveSpeed = NewFloat(), healthCharge = NewFloat(), shieldCharge = NewFloat();
    /// Above 0 while a spell makes the hero invincible. They have no keys.
    Ref<IntPropertyNode> lightElementInvincible = NewInt(), darkElementInvincible = NewInt();
    Ref<IntPropertyNode> globalInvincible = NewInt();

    Ref<FloatPropertyNode> runeCountScale = NewFloat(100), stoneAcquireScale = NewFloat(100);
    Ref<FloatPropertyNode> servantAttackPower = NewFloat(), servantAttackSpeed = NewFloat(100);

    Ptr<Buff> vigorBuff; ///< Its stacks count the hero's vigor. Null until Init.

    /// The skill is the hero's body.
    void Init(Skill& newSkill) override;
    /// Brings the maxima of health and mana, and the weapon's attack and speed, up to date.
    void Apply() override;
    Hero* GetOwner() const;
    HeroProxySkill* GetProxy() const;
};

/// Holds the stats of a monster. A "vulner" is the percentage by which hits of its kind hurt more.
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

    /// The skill is the monster's body.
    void Init(Skill& newSkill) override;
};

} // namespace Zorvan::Game::Earlier
