#pragma once

#include "earlier/damage/Damage.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class DamageAffector;
class DamageFlagAffix;

/// A spell that deals or changes a hit. It has damage affectors, and further spells that play on the target after it.
class DamageSpell : public Spell {
    ZORVAN_CLASS(DamageSpell, Spell)
public:
    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    Damage* GetDamage() const override { return targetDamage; }
    void SetDamage(Damage* value) override { targetDamage = value; }

    /// These take only spells of the types "emit" and "hit".
    void AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    void AddProcedureSpells(const std::vector<Ptr<Spell>>& spells) { AddLocalProcedureSpells(spells); }
    void RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells);

protected:
    Ref<Damage> targetDamage; ///< The hit that has set it off, or null.
    std::vector<Ptr<DamageAffector>> localDamageAffectorList;

    void PlayProcedureSpells(Skill* target) const;

private:
    std::vector<Ptr<DamageAffector>> _damageAffectors; ///< Besides those on its node.
    std::vector<Ptr<Spell>> _procedureSpells;
    std::vector<Ptr<Spell>> localProcedureSpellList;
};

/// Hits its target directly, with its attacker. Without an attacker it passes on a scaled copy of the hit that has set
/// it off.
class AttackSpell : public DamageSpell {
    ZORVAN_CLASS(AttackSpell, DamageSpell)
public:
    /// Seconds before each of several attacks.
    static constexpr float RepeatSpan = 0.1f;

    int attackCount = 0;     ///< With 0 it attacks once and at once.
    bool attackFlash = true; ///< Its hits let the target flash.
    Ref<IntPropertyNode> attackCountNode = MakeRef<IntPropertyNode>(1);

    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    float GetDamageScale() const override { return _damageScale; }
    void SetDamageScale(float value) override { _damageScale = value; }
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

    void Attack(Skill& target);
    /// Delivers one hit.
    void AttackTarget(Skill& target);
    /// Adds a hit of the given attacker to the one that has set it off.
    void AffectDamage(Attacker& targetAttacker);

private:
    float _damageScale = 100; ///< Percent.
    Ptr<EffectHandler> _attackEffect;
    Ref<Damage> localDamage = MakeRef<Damage>();
    Ptr<DamageFlagAffix> damageFlagAffix; ///< Marks the copies of hits that it passes on. Null if its node has none.

    Routine AttackRepeat(Ptr<Skill> target);
    void AttackWith(Attacker& attacker, Skill& target);
    void Forward(Skill& target);
    void FollowUp(Skill& target) const;
};

/// Adds its own numbers to the hit that has set it off, or else to those of all that its parent's spell has emitted.
class DamageAffectSpell : public DamageSpell {
    ZORVAN_CLASS(DamageAffectSpell, DamageSpell)
public:
    Ref<RandIntPropertyNode> baseAttack = MakeRef<RandIntPropertyNode>();
    Ref<FloatPropertyNode> attackScale = MakeRef<FloatPropertyNode>();
    /// The percentage of the hit's upper end that is added. Only affixes set it.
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
    /// Besides those on its node, these change its numbers. If it has any, its affectors scale them instead of the hit.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    bool _plusDamage = false; ///< Lets the spell set the extra value of a hit, and nothing else.
    bool _stackAdd = false;   ///< Scales what it adds by the hit's scale, and sets that back to 100.
    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;

    /// One of its percentages, with its key and the value that content has given it.
    struct Percentage {
        std::string_view key;
        FloatPropertyNode* node;
        float authored;
    };
    std::array<Percentage, 6> GetPercentages() const;
};

} // namespace Zorvan::Game::Earlier
