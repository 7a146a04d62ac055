#pragma once

#include <optional>

#include "earlier/damage/Damage.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class DamageAffector;

/// Whether an amount is in points, in percent of a maximum, or in percent of the hit that has set the spell off.
enum class ChargeValueType { value = 0, percent = 1, damagePercent = 2 };

/// Refills or drains something of its own owner's, whatever its target.
class ChargeSpell : public Spell {
    ZORVAN_CLASS(ChargeSpell, Spell)
public:
    ChargeValueType chargeType = ChargeValueType::value;
    Ref<FloatPropertyNode> chargeValue = MakeRef<FloatPropertyNode>(); ///< The amount with the affixes on it.

    void Init() override;
    void BuildEquation();
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    Damage* GetDamage() const override { return _damage; }
    void SetDamage(Damage* value) override { _damage = value; }
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { UnCharge(); }

    /// Charges with its owner's body as the target.
    void StartCharge();
    virtual void Charge() {}
    virtual void UnCharge() {}
    virtual int GetValue() const { return chargeValue->GetInt(); }
    virtual float GetPercent() const { return chargeValue->GetFloat(); }

protected:
    /// Returns the amount for a description, without its sign. A template, which was never initialised, has one too.
    float GetShownAmount() const;
    /// Returns its percentage of the hit's value, or nothing without a hit.
    std::optional<int> GetDamageShare() const;
    /// Calls the one of two operations that fits its kind of amount.
    template<class Gauge, class AddPoints, class AddPercent>
    void AddTo(Gauge* gauge, AddPoints addPoints, AddPercent addPercent) const;

private:
    float _value = 0;                ///< A negative amount drains.
    Ptr<PropertyAffix> _chargeAffix; ///< Its entry changes the amount. Null stands for the one on its node, if any.
    std::vector<Ptr<DamageAffector>> _damageAffectors; ///< Besides those on its node; they scale that affix.
    Ref<Damage> _damage;
    Ptr<PropertyAffix> localChargeAffix;
    std::vector<Ptr<DamageAffector>> localDamageAffectorList;
};

/// Heals its own owner, or takes health from it.
class HealthChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(HealthChargeSpell, ChargeSpell)
public:
    void Charge() override;
    int GetValue() const override;

private:
    bool _show = false;      ///< Shows the change as a number.
    bool _lifeGuard = false; ///< A drain leaves at least one point.

    /// Returns the change.
    int ChargeBody(ProxySkill& body) const;
};

/// Changes the hero's maximum health for good.
class HealthMaxChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(HealthMaxChargeSpell, ChargeSpell)
public:
    void Charge() override;

private:
    int _minHealth = 0; ///< It does nothing unless the maximum is above this.
    bool _fillHealth = true;
};

/// Refills or drains its own owner's mana.
class ManaChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(ManaChargeSpell, ChargeSpell)
public:
    void Charge() override;
};

/// Changes the hero's maximum mana for good, always by points.
class ManaMaxChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(ManaMaxChargeSpell, ChargeSpell)
public:
    void Charge() override;
};

/// Gives its own owner a shield. When the spell is withdrawn, the whole shield goes.
class ShieldChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(ShieldChargeSpell, ChargeSpell)
public:
    void Charge() override;
    void UnCharge() override;
    int GetValue() const override { return WithBonus(ChargeSpell::GetValue()); }
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    int GetShieldMax() const { return WithBonus(_shieldMax); }

private:
    int _shieldMax = 0; ///< With 0 it leaves the maximum alone.

    int WithBonus(int amount) const;
};

/// Gives stones to the hero, or takes some away.
class StoneChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(StoneChargeSpell, ChargeSpell)
public:
    void Charge() override;
};

/// Charges some of the hero's skills of one kind: that of a named item, a random one, the target if it is of that kind,
/// or else all.
class SkillChargeSpell : public ChargeSpell {
    ZORVAN_CLASS(SkillChargeSpell, ChargeSpell)

protected:
    /// Returns the magics of the skills that it picks. Their kind has the slots from first to last.
    std::vector<Ptr<Magic>> Select(std::vector<Ptr<Skill>> skills, SkillGroupId first, SkillGroupId last);
    /// Returns the skill of the named item, which it looks for until it has found one, or null.
    Skill* GetChargeSkill(const std::vector<Ptr<Skill>>& skills);

private:
    bool _invert = false; ///< Charges all but the target.
    bool _random = false;
    Ptr<ItemSource> _chargeTarget;
    Ptr<Skill> _chargeSkill;
};

/// Moves the cooldowns of amulets on.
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
    bool _nextRecover = false; ///< Waits until the hero's own hits next charge the treasures.
};

} // namespace Zorvan::Game::Earlier
