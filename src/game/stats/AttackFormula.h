#pragma once

#include "game/stats/AttackAttribute.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class FHeroDamageDefine;
class HeroBranch;

/// Calculates the range from which the damage of one hit of the hero is picked:
///
///     base attack * (1 + the hero's damage increase) + additional damage
///
/// The additional damage comes from this formula's attribute "attackPlus" and from the bullet that hits. The probe is
/// the damage record of the hit, so that operands can depend on the ammo and on its target.
class HeroAttackFormulaLeaf : public CommonFormulaLeaf {
    ZORVAN_CLASS(HeroAttackFormulaLeaf, CommonFormulaLeaf)
public:
    FHeroDamageDefine* damageDefineData = nullptr;

    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override { return CalculateAttack(probe).Get(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the base attack, which each kind of attack calculates in its own way.
    virtual RandFloat CalculateBaseAttack(FProbe* probe) { return {0, 0}; }
    /// Returns the attribute to which each AttackPowerLeaf adds itself, or null if this formula has none.
    virtual AccumulateExpressLeaf* GetPowerAttribute() const { return nullptr; }

    RandFloat CalculateAttack(FProbe* probe);
    float CalculateIncrease(FProbe* probe);
    RandFloat CalculatePlus(FProbe* probe);
    /// Adds an operand to the lower end and to the upper end of the base attack.
    void AddAttackAttribute(AttributeLeaf* attribute, FProbe* probe);
    void RemoveAttackAttribute(AttributeLeaf* attribute, FProbe* probe);

    /// Returns the chance of a direct hit that this attack adds to the hero's own.
    float GetDirectRate() const { return directRateAttributeLeaf->GetValue(); }
    /// Returns the chance of a critical hit that this attack adds to the hero's own.
    float GetCriticalRate() const { return criticalRateAttributeLeaf->GetValue(); }
    /// Returns the bonus to critical damage that this attack adds to the hero's own.
    float GetCriticalPower() const { return criticalPowerAttributeLeaf->GetValue(); }
    /// Returns the hero who attacks, or null.
    HeroBranch* GetHero() const;
    AccumulateExpressLeaf* GetAttackHighAttribute() const { return attackHighAttributeLeaf; }

protected:
    AccumulateExpressLeaf* attackAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* attackHighAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* attackPowerAttributeLeaf = New<AccumulateExpressLeaf>();

private:
    AttackAttributeLeaf* plusAttributeLeaf = New<AttackAttributeLeaf>();
    AccumulateExpressLeaf* directRateAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* criticalRateAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* criticalPowerAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// The formula of spells, which have an attack of their own:
///
///     attack * magic power * (1 + attack power)
class MagicalAttackFormulaLeaf : public HeroAttackFormulaLeaf {
    ZORVAN_CLASS(MagicalAttackFormulaLeaf, HeroAttackFormulaLeaf)
public:
    void Construct() override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    RandFloat CalculateBaseAttack(FProbe* probe) override;
    AccumulateExpressLeaf* GetPowerAttribute() const override { return magicPowerAttributeLeaf; }

    RandFloat GetAttack() const { return {GetAttackLow(), GetAttackHigh()}; }
    float GetAttackLow() const { return attackAttributeLeaf->GetValue(); }
    float GetAttackHigh() const { return attackHighAttributeLeaf->GetValue(); }
    float GetMagicPower() const { return magicPowerAttributeLeaf->GetValue(); }

private:
    AccumulateExpressLeaf* magicPowerAttributeLeaf = New<AccumulateExpressLeaf>(1.0f);
};

/// The damage formula of wands. The damage grows with the hero's attack:
///
///     (attack + hero's attack * wand power + upper end of hero's attack * high wand power) * (1 + attack power)
class PhysicalAttackFormulaLeaf : public HeroAttackFormulaLeaf {
    ZORVAN_CLASS(PhysicalAttackFormulaLeaf, HeroAttackFormulaLeaf)
public:
    void Construct() override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    RandFloat CalculateBaseAttack(FProbe* probe) override;
    AccumulateExpressLeaf* GetPowerAttribute() const override { return wandPowerAttributeLeaf; }

    float GetWandPower() const { return wandPowerAttributeLeaf->GetValue(); }
    float GetWandPowerHigh() const { return wandPowerHighAttributeLeaf->GetValue(); }

private:
    AccumulateExpressLeaf* wandPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* wandPowerHighAttributeLeaf = New<AccumulateExpressLeaf>();
};

} // namespace Zorvan::Game
