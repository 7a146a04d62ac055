#pragma once

#include <array>
#include <vector>

#include "earlier/damage/Attacker.h"

namespace Zorvan::Game::Earlier {

/// Holds the attack values of a skill, such as damage and critical rate, and combines them with the stats of the
/// skill's spell and owner. Each hit uses the current stats. Powers, rates and scales are percentages.
class MainAttacker : public Attacker {
    ZORVAN_CLASS(MainAttacker, Attacker)
public:
    RandInt attack;
    float weaponPower = 0; ///< How much of the owner's weapon attack is added to the attack, in percent.
    float elitePower = 0, criticalRate = 0, criticalPower = 0, directRate = 0;
    int armorCrack = 0, armorBreak = 0;
    RandFloat hitStun, breakStun; ///< Seconds for which a hit stuns. breakStun is added if the hit interrupts a cast.
    /// If true, the attacker always uses the stats of the topmost parent skill (Skill::GetRoot), and ignores
    /// SetSpellPropertyHandler.
    bool useSkillProperty = false;
    DamageEvent onPreAttack, onAttack; ///< Raised before and after each attack.

    Ref<PropertyNode> attackNode; ///< The attack as a stat that affixes can change. Null until Init.
    /// The two stats whose product is attackNode. Both are null unless a hero or a servant owns the skill.
    Ref<PropertyNode> attackBaseNode, attackScaleNode;
    Ref<FloatPropertyNode> attackSpeedNode; ///< Attacks per second, as a stat that affixes can change. Null until Init.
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
    /// Fills the record with the values of an attack. Leaves the record empty during the pause after an attack, which
    /// lasts _attackGuardDuration seconds.
    void BuildDamage(Damage& damage) override;
    /// Ends the attack, and starts a pause of _attackGuardDuration seconds in which new damage records stay empty. A
    /// pause that is already running is not prolonged.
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

    /// Returns a percentage. If above 0, each hit deals this percentage of the highest value in the attack's range. If
    /// 0, each hit deals a random value from the range.
    RandFloat GetWeaponHighScale() const;
    /// Returns the range of the attack, with all stats applied.
    RandInt GetAttackRange() const { return attackNode ? attackNode->GetRandInt() : attack; }

private:
    // How much of the hero's critical rate, critical power and direct rate is added to the attacker's own values, in
    // percent.
    float _criticalWeaponScale = 100, _criticalPowerWeaponScale = 100, _directWeaponScale = 100;
    float _procedureRate = 0;
    float _affectAttackSpeedScale = 0, _cooldownSpeedScale = 0, _cooldownAttackSpeedScale = 0;
    float _attackSpeed = 0, _attackSpeedMax = 0; ///< Attacks per second. A maximum of 0 means no limit.
    RandFloat _weaponHighScale;
    /// For this many seconds after an attack, BuildDamage leaves new damage records empty.
    float _attackGuardDuration = 0;
    std::vector<DamageCategory> _damageCategories;
    std::vector<DamageFlag> _damageFlags;
    std::vector<ElementType> _damageElements;
    bool _attackDead = false; ///< If true, hits also land on corpses.

    // The lists that damage records share. Each is copied from _damageCategories, _damageFlags or _damageElements when
    // it is first needed.
    mutable SharedList<DamageCategory> categories;
    mutable SharedList<DamageFlag> flags;
    mutable SharedList<ElementType> elements;
    Ref<PropertyNode> weaponNode;
    /// The hero's bonus for each of the five families of elements. An entry is null until the attack has an element of
    /// the family.
    std::array<Ref<PropertyNode>, 5> elementNodes;
    double attackGuardEnd = 0; ///< The game time until which BuildDamage leaves new damage records empty.

    void BuildHeroEquation();
    Ref<PropertyNode> GetAttackNode();
    Ref<PropertyNode> GetElementScale();
    bool IsOfServant() const;
    std::string GetRankedAttribute(const DescriptionStream& stream, std::string_view name, int index) const;
};

} // namespace Zorvan::Game::Earlier
