#pragma once

#include "earlier/damage/Attacker.h"

namespace Zorvan::Game::Earlier {

/// An attacker without numbers of its own: it lets another one build the record, and then rescales it.
class ReferenceAttacker : public Attacker {
    ZORVAN_CLASS(ReferenceAttacker, Attacker)
public:
    Ptr<Attacker> reference; ///< The attacker that it borrows from, or null.

    /// Borrows from the one that content names, else from its skill's, else from that of its group's main skill.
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
    float _damageScale = 100, _chargePower = 0; ///< Their sum is the percentage of the borrowed damage.

    /// Returns the reference, unless that is the attacker itself.
    Attacker* GetLender() const { return reference.Get() == this ? nullptr : reference.Get(); }
    template<class Value> Value Borrow(Value (Attacker::*get)() const, Value otherwise = {}) const {
        const Attacker* lender = GetLender();
        return lender ? (lender->*get)() : otherwise;
    }
    /// Lets the stats of its own spell change a record that the given attacker has built.
    void ApplySpellTable(const MainAttacker& main, Damage& damage) const;
};

} // namespace Zorvan::Game::Earlier
