#pragma once

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// The base of every computed attribute.
class ExpressLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ExpressLeaf, AttributeLeaf)
};

/// The base of attributes that keep operands, in the order in which they were added. An operand that is gone counts for
/// nothing; null is reported and left out.
class ComplexExpressLeaf : public ExpressLeaf {
    ZORVAN_CLASS(ComplexExpressLeaf, ExpressLeaf)
public:
    std::vector<Ptr<AttributeLeaf>> attributeList;

    void Clear(FProbe* probe = nullptr) override;
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void AddMultipleAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    int GetCount() const { return static_cast<int>(attributeList.size()); }
};

/// The initial value plus all operands.
class AccumulateExpressLeaf : public ComplexExpressLeaf {
    ZORVAN_CLASS(AccumulateExpressLeaf, ComplexExpressLeaf)
public:
    explicit AccumulateExpressLeaf(float value = 0) : initialValue(value) {}
    float GetValue(FProbe* probe = nullptr) override;
    void SetValue(float value, FProbe* probe = nullptr) override { initialValue = value; }
    float GetInitial() const override { return initialValue; }
    void SetInitial(float value) override { initialValue = value; }

private:
    float initialValue;
};

/// The sum of the initial value and all operands, times (1 + scale).
class AccumulateIncreaseExpressLeaf : public AccumulateExpressLeaf {
    ZORVAN_CLASS(AccumulateIncreaseExpressLeaf, AccumulateExpressLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    AccumulateExpressLeaf* GetScaleAttribute() const { return scaleLeaf; }

private:
    AccumulateExpressLeaf* scaleLeaf = New<AccumulateExpressLeaf>(0.0f);
};

/// The sum of the initial value and all operands, times a scale that begins at 1.
class AccumulateScaleExpressLeaf : public AccumulateExpressLeaf {
    ZORVAN_CLASS(AccumulateScaleExpressLeaf, AccumulateExpressLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    AccumulateExpressLeaf* GetScaleAttribute() const { return scaleLeaf; }

private:
    AccumulateExpressLeaf* scaleLeaf = New<AccumulateExpressLeaf>(1.0f);
};

/// The initial value times all operands.
class MultipleExpressLeaf : public ComplexExpressLeaf {
    ZORVAN_CLASS(MultipleExpressLeaf, ComplexExpressLeaf)
public:
    explicit MultipleExpressLeaf(float value = 0) : initValueData(value) {}
    float GetValue(FProbe* probe = nullptr) override;
    float GetInitial() const override { return initValueData; }
    void SetInitial(float value) override { initValueData = value; }

private:
    float initValueData;
};

/// The base of numbers whose operands all go to their scale, which begins at 0.
class ScaledExpressLeaf : public ExpressLeaf {
    ZORVAN_CLASS(ScaledExpressLeaf, ExpressLeaf)
public:
    explicit ScaledExpressLeaf(float value = 0) : initialValue(value) {}
    float GetInitial() const override { return initialValue; }
    void SetInitial(float value) override { initialValue = value; }
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    AccumulateExpressLeaf* GetScaleAttribute() const { return scaleLeaf; }

protected:
    float initialValue;

private:
    AccumulateExpressLeaf* scaleLeaf = New<AccumulateExpressLeaf>(0.0f);
};

/// The initial value times (1 + scale).
class FloatIncreaseExpressLeaf : public ScaledExpressLeaf {
    ZORVAN_CLASS(FloatIncreaseExpressLeaf, ScaledExpressLeaf)
public:
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override;
};

/// The initial value times the scale: 0 until operands are added.
class FloatScaleExpressLeaf : public ScaledExpressLeaf {
    ZORVAN_CLASS(FloatScaleExpressLeaf, ScaledExpressLeaf)
public:
    using ScaledExpressLeaf::ScaledExpressLeaf;
    float GetValue(FProbe* probe = nullptr) override;
};

/// A range whose two ends are sums. Operands of the upper end are asked with an FRandHighContext.
class RandAccumulateExpressLeaf : public RandAttributeLeaf {
    ZORVAN_CLASS(RandAccumulateExpressLeaf, RandAttributeLeaf)
public:
    void Clear(FProbe* probe = nullptr) override;
    float GetValueLow(FProbe* probe = nullptr) override { return lowAttributeLeaf->GetValue(probe); }
    float GetValueHigh(FProbe* probe = nullptr) override;
    AccumulateExpressLeaf* GetLowAttribute() const { return lowAttributeLeaf; }
    AccumulateExpressLeaf* GetHighAttribute() const { return highAttributeLeaf; }

private:
    AccumulateExpressLeaf* lowAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
    AccumulateExpressLeaf* highAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
    Ref<FRandHighContext> highContext = MakeRef<FRandHighContext>();
};

} // namespace Zorvan::Game
