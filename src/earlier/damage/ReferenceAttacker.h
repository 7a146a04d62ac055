#pragma once

#include "earlier/damage/Attacker.h"

namespace Zorvan::Game::Earlier {

/// An attacker without values of its own. It uses the damage of another attacker, and scales that damage.
class ReferenceAttacker : public Attacker {
    ZORVAN_CLASS(ReferenceAttacker, Attacker)
public:
    Ptr<Attacker> reference; ///< The attacker whose values are used, or null.

    /// Sets `reference` to the first of these that exists: _source, the skill's own attacker, or the attacker of the
    /// main skill in the skill's group.
    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    void BuildDamage(Damage& damage) override;

    float GetAttackScale() const override { return Borrow(&Attacker::GetAttackScale, 100.0f); }
    float GetAttackSpan() const override { return Borrow(&Attacker::GetAttackSpan); }
    float GetAttackSpeed() const override { return Borrow(&Attacker::GetAttackSpeed); }
    PropertyNode* GetWeaponNode() const override { return Borrow(&Attacker::GetWeaponNode); }
    SharedList<DamageCategory> GetDamageCategories() const override { return Borrow(&Attacker::GetDamageCategories); }
    SharedList<DamageFlag> GetDamageFlags() const override { return Borrow(&Attacker::GetDamageFlags); }
    SharedList<ElementType> GetDamageElements() const override { return Borrow(&Attacker::GetDamageElements); }
    DamageEvent* GetOnPreAttack() override { return GetLender() ? reference->GetOnPreAttack() : nullptr; }
    DamageEvent* GetOnAttack() override { return GetLender() ? reference->GetOnAttack() : nullptr; }
    MainAttacker* GetMain() override;

private:
    Ptr<MainAttacker> _source;
    /// The damage of `reference` is scaled by the sum of these two percentages.
    float _damageScale = 100, _chargePower = 0;

    /// Returns `reference`, or null if `reference` is this attacker itself.
    Attacker* GetLender() const { return reference.Get() == this ? nullptr : reference.Get(); }
    /// Calls the given getter on `reference` and returns the result. Returns `otherwise` if `reference` is null or is
    /// this attacker itself.
    template<class Value> Value Borrow(Value (Attacker::*get)() const, Value otherwise = {}) const {
        const Attacker* lender = GetLender();
        return lender ? (lender->*get)() : otherwise;
    }
    /// Applies the stats of this attacker's spell to a record that `main` has filled.
    void ApplySpellTable(const MainAttacker& main, Damage& damage) const;
};

} // namespace Zorvan::Game::Earlier
