#pragma once

#include "framework/basics/RandRange.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// A range of attack: two bases, a scale for both ends and another for the upper end alone. Scales are fractions on top
/// of 1. Operands of the upper end are asked with an FRandHighContext.
class AttackAttributeLeaf : public RandAttributeLeaf {
    ZORVAN_CLASS(AttackAttributeLeaf, RandAttributeLeaf)
public:
    float GetInitial() const override { return valueLeaf->GetInitial(); }
    void SetInitial(float value) override { valueLeaf->SetInitial(value); }
    /// To both bases.
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void AddAttribute(AttributeLeaf* attribute, AttributeLeaf* attributeHigh, FProbe* probe);
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    /// Drops all operands.
    void Clear(FProbe* probe = nullptr) override;
    float GetValueLow(FProbe* probe = nullptr) override;
    float GetValueHigh(FProbe* probe = nullptr) override;
    float GetInitialHigh() const override { return valueHighLeaf->GetInitial(); }
    /// Never below the lower base.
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

/// The range of a hero plus that of the weapon.
class FinalAttackAttributeLeaf : public RandAttributeLeaf {
    ZORVAN_CLASS(FinalAttackAttributeLeaf, RandAttributeLeaf)
public:
    float GetValueLow(FProbe* probe = nullptr) override;
    float GetValueHigh(FProbe* probe = nullptr) override;

    RandFloat GetAttack() { return {GetValueLow(), GetValueHigh()}; }
    AttackAttributeLeaf* roleAttackLeaf = nullptr;
    AttackAttributeLeaf* weaponAttackLeaf = nullptr;
};

/// A constant whose symbol is chosen while the game runs.
class EmbedAttribueLeaf : public FloatAttributeLeaf {
    ZORVAN_CLASS(EmbedAttribueLeaf, FloatAttributeLeaf)
public:
    using FloatAttributeLeaf::FloatAttributeLeaf;
    std::string GetSymbol() const override { return symbolValue; }
    void SetSymbol(const std::string& value) override { symbolValue = value; }

private:
    std::string symbolValue;
};

} // namespace Zorvan::Game
