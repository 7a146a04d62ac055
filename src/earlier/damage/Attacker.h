#pragma once

#include <vector>

#include "earlier/damage/Damage.h"
#include "earlier/skills/SkillComponent.h"
#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

struct ChargePercentPower;

/// Fills damage records with the stats of its skill, and delivers the records to targets. For each attack, AttackBegin,
/// Attack and AttackEnd are called in this order.
class Attacker : public SkillComponent {
    ZORVAN_CLASS(Attacker, SkillComponent)
public:
    /// The stats of the hero. Null unless a hero or a servant owns the skill.
    Ref<HeroPropertyHandler> heroPropertyHandler;
    Ptr<Spell> localSpell; ///< The AttackSpell that uses this attacker, or null.

    Attacker();
    ~Attacker() override;

    /// Makes the attacker's stats depend on the stats of its spell and its owner.
    virtual void BuildEquation() {}
    /// Fills the record with the values of an attack.
    virtual void BuildDamage(Damage& damage) {}
    virtual void Refresh() {}
    virtual void AttackBegin(Skill* target, Damage& damage);
    /// Delivers the damage record to the target.
    void Attack(Skill* target, Damage& damage);
    /// Raises the event that GetOnAttack returns. Then clears the result of the hit, so that the record can be used
    /// again.
    virtual void AttackEnd(Skill* target, Damage& damage);

    /// Returns the power of the highest step that the charge has reached, or 0. Nothing calls this.
    static float CalculateChargePower(float chargePercent, const std::vector<ChargePercentPower>& chargePercentPowers);

    // Scales are percentages. Attackers that do not support a value ignore its setter.

    virtual float GetAttackScale() const { return 100; }
    virtual float GetAttackHighScale() const { return 100; }
    /// Returns the seconds between two attacks, or 0 if the skill does not repeat them.
    virtual float GetAttackSpan() const { return 0; }
    /// Returns the number of attacks per second.
    virtual float GetAttackSpeed() const { return 0; }
    /// Sets the number of attacks per second. Nothing calls this.
    virtual void SetAttackSpeed(float value) {}
    /// Returns the percentage of the hero's attack speed that speeds up the ticks of the skill's areas and buffs. 0 is
    /// a special case: areas then ignore the attack speed, but buffs use all of it.
    virtual float GetAffectAttackSpeedScale() const { return 0; }
    /// Returns which percentage of the hero's cooldown speed is used to shorten the skill's cooldown.
    virtual float GetCooldownSpeedScale() const { return 0; }
    /// Returns which percentage of the hero's attack speed is used to shorten the skill's cooldown.
    virtual float GetCooldownAttackSpeedScale() const { return 0; }
    /// Returns the stat for the part of the attack that comes from the hero's weapon, or null.
    virtual PropertyNode* GetWeaponNode() const { return nullptr; }
    /// Sets the stat that GetWeaponNode returns. Nothing calls this.
    virtual void SetWeaponNode(PropertyNode* value) {}
    /// Returns the kinds of weapon or skill to which the attack belongs. The attacker and its damage records share this
    /// list, so a change affects all of them.
    virtual SharedList<DamageCategory> GetDamageCategories() const { return {}; }
    /// Returns the flags of the attack, such as physical or magical. The attacker and its damage records share this
    /// list, so a change affects all of them.
    virtual SharedList<DamageFlag> GetDamageFlags() const { return {}; }
    /// Returns the elements of the attack. The attacker and its damage records share this list, so a change affects all
    /// of them.
    virtual SharedList<ElementType> GetDamageElements() const { return {}; }
    SpellPropertyHandler* GetSpellPropertyHandler() const { return spellProp; }
    virtual void SetSpellPropertyHandler(SpellPropertyHandler* value) { spellProp = value; }
    /// Returns the MainAttacker whose values this attacker uses, which may be this attacker itself. May return null.
    virtual MainAttacker* GetMain() { return nullptr; }
    /// Returns the event that is raised before each attack, or null.
    virtual DamageEvent* GetOnPreAttack() { return nullptr; }
    /// Returns the event that is raised after each attack, or null.
    virtual DamageEvent* GetOnAttack() { return nullptr; }

protected:
    Ref<SpellPropertyHandler> spellProp;

    /// Returns the stat table of the topmost parent skill (Skill::GetRoot), or null if the table is not a
    /// SpellPropertyHandler.
    SpellPropertyHandler* GetRootSpellTable() const;
};

} // namespace Zorvan::Game::Earlier
