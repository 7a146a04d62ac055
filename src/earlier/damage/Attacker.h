#pragma once

#include <vector>

#include "earlier/damage/Damage.h"
#include "earlier/skills/SkillComponent.h"
#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

struct ChargePercentPower;

/// Fills damage records from the stats of its skill, and delivers them. A whole attack is AttackBegin, Attack, whatever
/// follows from the outcome, and AttackEnd.
class Attacker : public SkillComponent {
    ZORVAN_CLASS(Attacker, SkillComponent)
public:
    Ref<HeroPropertyHandler> heroPropertyHandler; ///< Null unless a hero or a servant owns the skill.
    Ptr<Spell> localSpell;                        ///< The attack spell that uses it, or null.

    Attacker();
    ~Attacker() override;

    /// Ties its stats to those of its spell and its owner.
    virtual void BuildEquation() {}
    virtual void BuildDamage(Damage& damage) {}
    virtual void Refresh() {}
    virtual void AttackBegin(Skill* target, Damage& damage);
    /// Lets the target receive the record.
    void Attack(Skill* target, Damage& damage);
    /// Raises the attack event, and then clears the record's outcome.
    virtual void AttackEnd(Skill* target, Damage& damage);

    /// Returns the power of the highest step that a charge has reached, or 0. The steps ascend.
    static float CalculateChargePower(float chargePercent, const std::vector<ChargePercentPower>& chargePercentPowers);

    // Scales are percentages. Kinds that lack a value ignore what is set.

    virtual float GetAttackScale() const { return 100; }
    virtual float GetAttackHighScale() const { return 100; }
    /// Returns the seconds between two attacks, and 0 for a skill that does not repeat them.
    virtual float GetAttackSpan() const { return 0; }
    /// Returns the attacks per second.
    virtual float GetAttackSpeed() const { return 0; }
    virtual void SetAttackSpeed(float value) {}
    /// Returns how much the hero's attack speed quickens the skill's ticks.
    virtual float GetAffectAttackSpeedScale() const { return 0; }
    /// These return how much the hero's cooldown speed and attack speed shorten the skill's cooldown.
    virtual float GetCooldownSpeedScale() const { return 0; }
    virtual float GetCooldownAttackSpeedScale() const { return 0; }
    /// Returns the share of the attack that comes from the hero's weapon, or null.
    virtual PropertyNode* GetWeaponNode() const { return nullptr; }
    virtual void SetWeaponNode(PropertyNode* value) {}
    /// What is changed through these handles also changes the records that it has built.
    virtual SharedList<DamageCategory> GetDamageCategories() const { return {}; }
    virtual SharedList<DamageFlag> GetDamageFlags() const { return {}; }
    virtual SharedList<ElementType> GetDamageElements() const { return {}; }
    SpellPropertyHandler* GetSpellPropertyHandler() const { return spellProp; }
    virtual void SetSpellPropertyHandler(SpellPropertyHandler* value) { spellProp = value; }
    /// Returns the main attacker that stands behind it, or null.
    virtual MainAttacker* GetMain() { return nullptr; }
    /// These return the events before and after each attack, or null.
    virtual DamageEvent* GetOnPreAttack() { return nullptr; }
    virtual DamageEvent* GetOnAttack() { return nullptr; }

protected:
    Ref<SpellPropertyHandler> spellProp;

    /// Returns the stats of the skill's root if they are a spell's, and else null.
    SpellPropertyHandler* GetRootSpellTable() const;
};

} // namespace Zorvan::Game::Earlier
