#pragma once

#include <optional>

#include "earlier/damage/Damage.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class DamageAffector;

/// The unit of an amount: points, percent of a maximum, or percent of the hit that triggered the spell.
enum class ChargeValueType { value = 0, percent = 1, damagePercent = 2 };

/// The base of spells that refill or drain something that belongs to their owner, such as health or mana.
class ChargeSpell : public Spell {
    ZORVAN_CLASS(ChargeSpell, Spell)
public:
    ChargeValueType chargeType = ChargeValueType::value;
    /// The amount to refill, including changes by affixes. A negative amount drains.
    Ref<FloatPropertyNode> chargeValue = MakeRef<FloatPropertyNode>();

    void Init() override;
    void BuildEquation();
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    Damage* GetDamage() const override { return _damage; }
    void SetDamage(Damage* value) override { _damage = value; }
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { UnCharge(); }

    /// Charges once, with the owner's body as the target. Called when the hero takes a Supply.
    void StartCharge();
    virtual void Charge() {}
    virtual void UnCharge() {}
    virtual int GetValue() const { return chargeValue->GetInt(); }
    virtual float GetPercent() const { return chargeValue->GetFloat(); }

protected:
    /// Returns the amount for descriptions, without its sign. Also works for a template, which is never initialised.
    float GetShownAmount() const;
    /// Calculates the amount to charge from the damage of the hit that triggered the spell. Returns nullopt if no hit
    /// has triggered the spell.
    std::optional<int> GetDamageShare() const;
    /// Calls addPercent or addPoints on the gauge, depending on chargeType. Does nothing if the gauge is null.
    template<class Gauge, class AddPoints, class AddPercent>
    void AddTo(Gauge* gauge, AddPoints addPoints, AddPercent addPercent) const;

private:
    float _value = 0;                ///< The amount to refill, before affixes change it. A negative amount drains.
    Ptr<PropertyAffix> _chargeAffix; ///< Changes the amount. If null, Init uses the PropertyAffix on this node.
    /// DamageAffectors that make localChargeAffix stronger or weaker. The DamageAffectors on this node are used, too.
    std::vector<Ptr<DamageAffector>> _damageAffectors;
    Ref<Damage> _damage;
    Ptr<PropertyAffix> localChargeAffix;
    std::vector<Ptr<DamageAffector>> localDamageAffectorList;
};

/// Heals its owner, or takes health if the amount is negative.
class HealthChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(HealthChargeSpell, ChargeSpell)
public:
    void Charge() override;
    int GetValue() const override;

private:
    bool _show = false;      ///< If true, the change is shown as a floating number.
    bool _lifeGuard = false; ///< If true, a drain leaves at least 1 health.

    /// Changes the health of the body. Returns the change in points.
    int ChargeBody(ProxySkill& body) const;
};

/// Changes the hero's maximum health for the rest of the run.
class HealthMaxChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(HealthMaxChargeSpell, ChargeSpell)
public:
    void Charge() override;

private:
    int _minHealth = 0;      ///< The spell does nothing unless the maximum health is above this number.
    bool _fillHealth = true; ///< If true, raising the maximum also heals by the same amount.
};

/// Refills or drains its owner's mana.
class ManaChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(ManaChargeSpell, ChargeSpell)
public:
    void Charge() override;
};

/// Changes the hero's maximum mana for the rest of the run. The amount is always in points.
class ManaMaxChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(ManaMaxChargeSpell, ChargeSpell)
public:
    void Charge() override;
};

/// Gives its owner a shield. When the spell ends, the owner loses the whole shield.
class ShieldChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(ShieldChargeSpell, ChargeSpell)
public:
    void Charge() override;
    void UnCharge() override;
    int GetValue() const override { return WithBonus(ChargeSpell::GetValue()); }
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    int GetShieldMax() const { return WithBonus(_shieldMax); }

private:
    int _shieldMax = 0; ///< If above 0, this becomes the maximum of the owner's shield.

    int WithBonus(int amount) const;
};

/// Gives stones to the hero, or takes some away.
class StoneChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(StoneChargeSpell, ChargeSpell)
public:
    void Charge() override;
};

/// The base of spells that recharge the hero's amulets or treasures. Content can choose one item or a random item.
/// Otherwise, the spell recharges the item that the skill targets. If the skill targets no such item, the spell
/// recharges all of them.
class SkillChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(SkillChargeSpell, ChargeSpell)

protected:
    /// Chooses which of the given skills to recharge, and returns their Magic components. "first" and "last" are the
    /// first and the last skill group that this spell can recharge.
    std::vector<Ptr<Magic>> Select(std::vector<Ptr<Skill>> skills, SkillGroupId first, SkillGroupId last);
    /// Returns the skill of the _chargeTarget item, or null. The skill is remembered once it has been found.
    Skill* GetChargeSkill(const std::vector<Ptr<Skill>>& skills);

private:
    /// If true, the spell recharges all amulets or treasures except the one that the skill targets.
    bool _invert = false;
    bool _random = false;
    Ptr<ItemSource> _chargeTarget;
    Ptr<Skill> _chargeSkill;
};

/// Shortens the running cooldowns of amulets.
class CooldownReduceSpell : public SkillChargeSpell {
    ZORVAN_CLASS(CooldownReduceSpell, SkillChargeSpell)
public:
    void Charge() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    void ChargeAmulet(Magic& magic) const;
};

/// Gives energy to treasures.
class EnergyChargeSpell : public SkillChargeSpell {
    ZORVAN_CLASS(EnergyChargeSpell, SkillChargeSpell)
public:
    void Charge() override;
    void ChargeTreasures();
    void ChargeTreasure(Magic& magic) const;

private:
    /// If true, the energy is not given at once, but when the treasures next gain energy from hits.
    bool _nextRecover = false;
};

} // namespace Zorvan::Game::Earlier
