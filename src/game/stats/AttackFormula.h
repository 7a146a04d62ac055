#pragma once

#include "game/stats/AttackAttribute.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class FHeroDamageDefine;
class HeroBranch;

/// Works out the range from which one hit of the hero draws its damage:
///
///     base attack * (1 + the hero's damage increase) + attack plus + the hitting bullet's damage plus
///
/// The probe is the damage record of the hit, so that operands can look at the ammo and at its target.
class HeroAttackFormulaLeaf : public CommonFormulaLeaf {
    ZORVAN_CLASS(HeroAttackFormulaLeaf, CommonFormulaLeaf)
public:
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override { return CalculateAttack(probe).Get(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual RandFloat CalculateBaseAttack(FProbe* probe) { return {0, 0}; }
    /// The factor of the base attack to which attack powers add.
    virtual AccumulateExpressLeaf* GetPowerAttribute() const { return nullptr; }

    RandFloat CalculateAttack(FProbe* probe);
    float CalculateIncrease(FProbe* probe);
    RandFloat CalculatePlus(FProbe* probe);
    /// To and from both ends of the base.
    void AddAttackAttribute(AttributeLeaf* attribute, FProbe* probe);
    void RemoveAttackAttribute(AttributeLeaf* attribute, FProbe* probe);

    /// On top of the hero's own.
    float GetDirectRate() const { return directRateAttributeLeaf->GetValue(); }
    float GetCriticalRate() const { return criticalRateAttributeLeaf->GetValue(); }
    float GetCriticalPower() const { return criticalPowerAttributeLeaf->GetValue(); }
    HeroBranch* GetHero() const;
    AccumulateExpressLeaf* GetAttackHighAttribute() const { return attackHighAttributeLeaf; }
    FHeroDamageDefine* damageDefineData = nullptr;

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

/// For spells with an attack of their own: attack * magic power * (1 + attack power).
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

/// For wands that grow with the hero's final attack F:
/// (attack + F * wand power + the upper end of F * high wand power) * (1 + attack power).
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
