/*
 * Fills the stat tables of fighters and keeps them in step with bodies and weapons. Each Init
 * calls the one of its base class first, then registers its own stats under their keys, and for
 * heroes and monsters reads the body last. For a hero, Apply then works in both directions:
 * maximum health and mana go from the stats to the body, while attack and speed come from the main
 * weapon into the stats.
 */
#include "earlier/stats/CharacterPropertyHandler.h"

#include <algorithm>

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/skills/Weapon.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

// Only the two scales get a key here. moveSpeedNode is left out of the table.
void CharacterPropertyHandler::Init(Skill& newSkill) {
    SkillPropertyHandler::Init(newSkill);
    Registrar<CharacterPropertyHandler> type{*this};
    ZORVAN_EACH(Key, moveScale, rotateScale);
}

void HeroWeaponRandIntPropertyNode::Apply() {
    // The base class has to go first, because the widening starts from the value it leaves behind.
    // A scale of up to 0.01 counts as 0 and keeps the range as it is.
    RandIntPropertyNode::Apply();
    if (weaponHighRandScale->GetFloat() > 0.01f) value = GetHighRandAttack(value);
}

// With a scale of 50, a range of 10 to 20 grows by 10 and becomes 1 to 30. An upper end of 0 is
// lifted to 1, so that the range doesn't end below its start.
RandInt HeroWeaponRandIntPropertyNode::GetHighRandAttack(const RandInt& range) const {
    const int growth = NumberExtention::MulPercent(range.GetHigh(), weaponHighRandScale->GetFloat());
    return {1, std::max(1, range.GetHigh()) + growth};
}

// The three stats for invincibility get no key in the lists below. InvincibleSpell reaches them
// directly as members.
void HeroPropertyHandler::Init(Skill& newSkill) {
    CharacterPropertyHandler::Init(newSkill);
    Registrar<HeroPropertyHandler> type{*this};
    ZORVAN_EACH(Key, weaponMain, weaponSub, weaponHighRandScale, armorCrack, arcane, spirit, attackScale, attackSpeed,
                cooldownSpeed, criticalRate, criticalPower, directRate, procedureRate, dualAttackRate, healthMax,
                manaMax, manaSpeed, energyRecover, energyCostReduce);
    ZORVAN_EACH(Key, mainAttackPower, mainElementPower, mainCriticalRate, mainCriticalPower, mainDirectRate,
                subAttackPower, subElementPower, subCriticalRate, subCriticalPower, subDirectRate, magicAttackPower,
                magicElementPower, magicCriticalRate, magicCriticalPower, magicDirectRate, amuletAttackPower,
                runeAttackPower);
    ZORVAN_EACH(Key, elitePower, swordCategoryPower, swordCategoryCriticalRate, fallSwordCategoryPower,
                fallCategoryCriticalRate, waveCategoryPower, waveCategoryCriticalRate, flyWaveCategoryPower,
                flyWaveCategoryCriticalRate, chargeCategoryPower, chargeCategoryCriticalRate, physicalFlagPower,
                magicalFlagPower, dotFlagPower, explodeFlagPower, controlFlagPower, elementScale, metalElementScale,
                woodElementScale, waterElementScale, fireElementScale, earthElementScale, elementPower);
    ZORVAN_EACH(Key, moveSpeed, armor, defence, eliteDefence, evadeRate, healthCharge, shieldCharge, runeCountScale,
                stoneAcquireScale, servantAttackPower, servantAttackSpeed, vulner);

    // The stats are registered by now, so a body of the wrong type costs only the vigor buff and
    // leaves an error in the log.
    const auto* body = newSkill.As<HeroProxySkill>();
    if (!body) return Log::Error(newSkill.GetNode().GetPath(), ": expected a HeroProxySkill for a hero's stats");
    if (body->vigorBuffSource) {
        vigorBuff = body->vigorBuffSource->Spawn(&body->GetNode()).As<Buff>();
        vigorBuff->maxStack = 9999;
    } else if (!body->Is<ServantProxySkill>()) {
        Log::Error(body->GetNode().GetPath(), ": HeroProxySkill.vigorBuffSource must name a buff");
    }
}

void HeroPropertyHandler::Apply() {
    HeroProxySkill* body = GetProxy();
    if (!body) return;
    // Both calls take a difference, not the new maximum. If the stat is 120 and the body has 100,
    // 20 is added. Applying the same stats again adds 0, so repeated calls don't pile up.
    body->AddHealthMax(healthMax->GetInt() - body->health.max, true);
    body->AddManaMax(manaMax->GetInt() - body->mana.max);

    const SkillGroup* group = GetOwner()->GetSkillGroup(static_cast<int>(SkillGroupId::mainWeapon));
    const Weapon* weapon = group && group->skill ? group->skill->weapon.Get() : nullptr;
    // Without a main weapon, weaponMain and attackSpeed keep the values they had before.
    if (!weapon) return;
    weaponMain->Set(weapon->attack);
    // Replaces the node that weaponMain created for itself with the registered one of this
    // handler. Without this link, changes to the hero's weaponHighRandScale would never widen the
    // attack range.
    weaponMain->weaponHighRandScale = weaponHighRandScale;
    attackSpeed->Set(weapon->GetAttackSpeedScale());
}

Hero* HeroPropertyHandler::GetOwner() const { return skill ? skill->GetHero() : nullptr; }

// Gives null without a skill or a hero, and Apply then leaves everything unchanged.
HeroProxySkill* HeroPropertyHandler::GetProxy() const {
    const Hero* hero = GetOwner();
    return hero ? Cast<HeroProxySkill>(hero->proxySkill) : nullptr;
}

void MonsterPropertyHandler::Init(Skill& newSkill) {
    CharacterPropertyHandler::Init(newSkill);
    Registrar<MonsterPropertyHandler> type{*this};
    ZORVAN_EACH(Key, weapon, attackScale, vulner, mainVulner, subVulner, magicVulner, amuletVulner, waveVulner,
                swordVulner, armor, criticalHurtRate, directHurtRate);
    const auto* body = newSkill.As<MonsterProxySkill>();
    if (!body) return Log::Error(newSkill.GetNode().GetPath(), ": expected a MonsterProxySkill for a monster's stats");
    // The attack is copied once, during Init. A hero's weapon, by contrast, is read again at each
    // Apply.
    weapon->Set(body->attack);
}

} // namespace Zorvan::Game::Earlier
