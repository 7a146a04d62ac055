#pragma once

#include "earlier/damage/Damage.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class DamageAffector;
class DamageFlagAffix;

/// The base of spells that deal a hit, or change the hit that triggered them. Damage affectors make the hit stronger or
/// weaker. After the hit, additional spells can play on the target.
class DamageSpell : public Spell {
    ZORVAN_CLASS(DamageSpell, Spell)
public:
    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    Damage* GetDamage() const override { return targetDamage; }
    void SetDamage(Damage* value) override { targetDamage = value; }

    /// Adds spells that play on the target after this spell's hit. Ignores spells whose affection.type is neither
    /// "emit" nor "hit".
    void AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    void AddProcedureSpells(const std::vector<Ptr<Spell>>& spells) { AddLocalProcedureSpells(spells); }
    void RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells);

protected:
    Ref<Damage> targetDamage; ///< The hit that triggered this spell, or null.
    std::vector<Ptr<DamageAffector>> localDamageAffectorList;

    void PlayProcedureSpells(Skill* target) const;

private:
    /// DamageAffectors that make the hit stronger or weaker. The DamageAffectors on this node are used, too.
    std::vector<Ptr<DamageAffector>> _damageAffectors;
    std::vector<Ptr<Spell>> _procedureSpells;
    std::vector<Ptr<Spell>> localProcedureSpellList;
};

/// Hits its target directly, with the skill's attacker. If there is no attacker, the spell deals a scaled copy of the
/// hit that triggered it.
class AttackSpell : public DamageSpell {
    ZORVAN_CLASS(AttackSpell, DamageSpell)
public:
    /// Seconds before each attack, if attackCount is above 0.
    static constexpr float RepeatSpan = 0.1f;

    int attackCount = 0;     ///< The number of attacks in a row. 0 means a single attack without a delay.
    bool attackFlash = true; ///< If true, the target flashes when it is hit.
    Ref<IntPropertyNode> attackCountNode = MakeRef<IntPropertyNode>(1);

    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    float GetDamageScale() const override { return _damageScale; }
    void SetDamageScale(float value) override { _damageScale = value; }
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

    void Attack(Skill& target);
    /// Deals a single hit.
    void AttackTarget(Skill& target);
    /// Adds this spell's attack to the hit that triggered the spell. Nothing calls this function.
    void AffectDamage(Attacker& targetAttacker);

private:
    float _damageScale = 100; ///< The strength of this spell's hits, in percent of the normal damage.
    Ptr<EffectHandler> _attackEffect;
    Ref<Damage> localDamage = MakeRef<Damage>();
    /// The DamageFlagAffix on this node, or null. When the spell copies the hit that triggered it, this affix replaces
    /// the categories, flags and elements of the copy.
    Ptr<DamageFlagAffix> damageFlagAffix;

    Routine AttackRepeat(Ptr<Skill> target);
    void AttackWith(Attacker& attacker, Skill& target);
    void Forward(Skill& target);
    void FollowUp(Skill& target) const;
};

/// Adds attack, critical rate and other stats to the hit that triggered this spell. If no hit has triggered the spell,
/// the stats are added to all existing bullets and areas of the parent skill's spell.
class DamageAffectSpell : public DamageSpell {
    ZORVAN_CLASS(DamageAffectSpell, DamageSpell)
public:
    Ref<RandIntPropertyNode> baseAttack = MakeRef<RandIntPropertyNode>();
    Ref<FloatPropertyNode> attackScale = MakeRef<FloatPropertyNode>();
    /// Adds this percentage of the hit's highest base damage to the hit. Affixes can set this stat, but content can't.
    Ref<FloatPropertyNode> attackHighScale = MakeRef<FloatPropertyNode>();
    Ref<FloatPropertyNode> criticalRate = MakeRef<FloatPropertyNode>(), criticalPower = MakeRef<FloatPropertyNode>();
    Ref<FloatPropertyNode> directRate = MakeRef<FloatPropertyNode>(), elitePower = MakeRef<FloatPropertyNode>();
    Ref<FloatPropertyNode> armorBreak = MakeRef<FloatPropertyNode>();

    void Init() override;
    void BuildEquation();
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void AffectDamage(Damage& damage);

private:
    RandInt _baseAttack;
    float _attackScale = 0, _criticalRate = 0, _criticalPower = 0, _directRate = 0, _elitePower = 0, _armorBreak = 0;
    /// Affixes that change the values of this spell, in addition to the PropertyAffixes on this node. If there are any
    /// such affixes, the DamageAffectors change the strength of the affixes and not of the hit.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    /// If true, the spell only sets valuePlus of the hit, an amount that armor and defence do not reduce.
    bool _plusDamage = false;
    /// If true, the hit's current scale multiplies only the attack that this spell adds. The hit's scale is then reset
    /// to 100 percent.
    bool _stackAdd = false;
    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;

    /// A percentage stat of this spell: its key, its node, and the value that content has set.
    struct Percentage {
        std::string_view key;
        FloatPropertyNode* node;
        float authored;
    };
    std::array<Percentage, 6> GetPercentages() const;
};

} // namespace Zorvan::Game::Earlier
