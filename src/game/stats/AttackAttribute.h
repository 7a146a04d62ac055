#pragma once

#include "framework/basics/RandRange.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// An attack as a range, such as 10 to 15. The lower end is value * (1 + scale), and the upper end is valueHigh * (1 +
/// scale + scaleHigh). While the upper end is calculated, the operands get an FRandHighContext as their probe.
class AttackAttributeLeaf : public RandAttributeLeaf {
    ZORVAN_CLASS(AttackAttributeLeaf, RandAttributeLeaf)
public:
    float GetInitial() const override { return valueLeaf->GetInitial(); }
    void SetInitial(float value) override { valueLeaf->SetInitial(value); }
    /// Adds an operand to the lower end and to the upper end of the range.
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void AddAttribute(AttributeLeaf* attribute, AttributeLeaf* attributeHigh, FProbe* probe);
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    /// Removes all operands.
    void Clear(FProbe* probe = nullptr) override;
    float GetValueLow(FProbe* probe = nullptr) override;
    float GetValueHigh(FProbe* probe = nullptr) override;
    float GetInitialHigh() const override { return valueHighLeaf->GetInitial(); }
    /// Sets the upper end of the range. If `value` is below the lower end, uses the lower end instead.
    void SetInitialHigh(float value) override;

    RandFloat GetAttack() { return {GetValueLow(), GetValueHigh()}; }
    AccumulateExpressLeaf* GetValueAttribute() const { return valueLeaf; }
    AccumulateExpressLeaf* GetValueHighAttribute() const { return valueHighLeaf; }
    AccumulateExpressLeaf* GetScaleAttribute() const { return scaleLeaf; }
    AccumulateExpressLeaf* GetScaleHighAttribute() const { return scaleHighLeaf; }

private:
    AccumulateExpressLeaf* valueLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* valueHighLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* scaleLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* scaleHighLeaf = New<AccumulateExpressLeaf>();
    Ref<FRandHighContext> highContext = MakeRef<FRandHighContext>();
};

/// The whole attack of a hero, from a lowest to a highest damage. Each end is the sum of the hero's own value and the
/// weapon's.
class FinalAttackAttributeLeaf : public RandAttributeLeaf {
    ZORVAN_CLASS(FinalAttackAttributeLeaf, RandAttributeLeaf)
public:
    AttackAttributeLeaf* roleAttackLeaf = nullptr;
    AttackAttributeLeaf* weaponAttackLeaf = nullptr;

    float GetValueLow(FProbe* probe = nullptr) override;
    float GetValueHigh(FProbe* probe = nullptr) override;

    RandFloat GetAttack() { return {GetValueLow(), GetValueHigh()}; }
};

} // namespace Zorvan::Game
