#pragma once

#include <array>
#include <vector>

#include "earlier/damage/Attacker.h"

namespace Zorvan::Game::Earlier {

/// Holds the attack numbers of a skill, and combines them with the stats of its spell and its owner. The stats that it
/// builds read those tables anew for every record. Powers, rates and scales are percentages.
class MainAttacker : public Attacker {
    ZORVAN_CLASS(MainAttacker, Attacker)
public:
    RandInt attack;
    float weaponPower = 0; ///< The share of the owner's weapon that is added to the attack.
    float elitePower = 0, criticalRate = 0, criticalPower = 0, directRate = 0;
    int armorCrack = 0, armorBreak = 0;
    RandFloat hitStun, breakStun;  ///< Seconds.
    bool useSkillProperty = false; ///< Takes the stats of the skill's root, whatever a spell hands it.
    DamageEvent onPreAttack, onAttack;

    Ref<PropertyNode> attackNode;                      ///< Null until Init.
    Ref<PropertyNode> attackBaseNode, attackScaleNode; ///< The two factors of a hero's attack; else null.
    Ref<FloatPropertyNode> attackSpeedNode;            ///< Null until Init.
    Ref<PropertyNode> armorCrackNode, elitePowerNode, criticalRateNode, criticalPowerNode;
    Ref<PropertyNode> directRateNode, procedureRateNode, elementScaleNode;
    Ref<IntPropertyNode> armorBreakNode;
    Ref<FloatPropertyNode> chargePowerNode;

    MainAttacker();

    void PreInit(Skill& newSkill) override;
    void Init() override { BuildEquation(); }
    void ApplyRank(std::string_view key, RandFloat rankValue, PropertyOp operation) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    std::string GetAttributeName() const override;

    void BuildEquation() override;
    /// Leaves the record blank while the guard is up.
    void BuildDamage(Damage& damage) override;
    /// Also puts the guard up, unless it is.
    void AttackEnd(Skill* target, Damage& damage) override;

    float GetAttackScale() const override;
    float GetAttackHighScale() const override;
    float GetAttackSpan() const override;
    float GetAttackSpeed() const override;
    void SetAttackSpeed(float value) override;
    float GetAffectAttackSpeedScale() const override { return _affectAttackSpeedScale; }
    float GetCooldownSpeedScale() const override { return _cooldownSpeedScale; }
    float GetCooldownAttackSpeedScale() const override { return _cooldownAttackSpeedScale; }
    PropertyNode* GetWeaponNode() const override { return weaponNode; }
    void SetWeaponNode(PropertyNode* value) override { weaponNode = value; }
    SharedList<DamageCategory> GetDamageCategories() const override;
    SharedList<DamageFlag> GetDamageFlags() const override;
    SharedList<ElementType> GetDamageElements() const override;
    void SetSpellPropertyHandler(SpellPropertyHandler* value) override;
    MainAttacker* GetMain() override { return this; }
    DamageEvent* GetOnPreAttack() override { return &onPreAttack; }
    DamageEvent* GetOnAttack() override { return &onAttack; }

    /// Returns the percentage of the attack's upper end that a hit deals; up to 0.01 it deals the attack's range.
    RandFloat GetWeaponHighScale() const;
    /// Returns the attack with all stats that bear on it.
    RandInt GetAttackRange() const { return attackNode ? attackNode->GetRandInt() : attack; }

private:
    // These are the shares of the hero's stats that are added to its own.
    float _criticalWeaponScale = 100, _criticalPowerWeaponScale = 100, _directWeaponScale = 100;
    float _procedureRate = 0;
    float _affectAttackSpeedScale = 0, _cooldownSpeedScale = 0, _cooldownAttackSpeedScale = 0;
    float _attackSpeed = 0, _attackSpeedMax = 0; ///< Attacks per second; a maximum of 0 is none.
    RandFloat _weaponHighScale;
    float _attackGuardDuration = 0; ///< Seconds after an attack in which its new records stay blank.
    std::vector<DamageCategory> _damageCategories;
    std::vector<DamageFlag> _damageFlags;
    std::vector<ElementType> _damageElements;
    bool _attackDead = false;

    // These are made from the three lists above at first need.
    mutable SharedList<DamageCategory> categories;
    mutable SharedList<DamageFlag> flags;
    mutable SharedList<ElementType> elements;
    Ref<PropertyNode> weaponNode;
    /// The hero's scale for each family of elements that it has ever had; null for the others.
    std::array<Ref<PropertyNode>, 5> elementNodes;
    double attackGuardEnd = 0; ///< Game time.

    void BuildHeroEquation();
    Ref<PropertyNode> GetAttackNode();
    Ref<PropertyNode> GetElementScale();
    bool IsOfServant() const;
    std::string GetRankedAttribute(const DescriptionStream& stream, std::string_view name, int index) const;
};

} // namespace Zorvan::Game::Earlier
