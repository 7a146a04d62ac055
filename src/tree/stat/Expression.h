#pragma once

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// Base class for attributes whose value is computed.
class ExpressLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ExpressLeaf, AttributeLeaf)
};

/// Base class for attributes with a list of operands, in the order in which they were added. Operands that no longer
/// exist are ignored. Adding null logs an error.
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

/// An attribute whose value is the sum of the initial value and all operands.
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

/// An attribute whose value is (initial value + all operands) * (1 + scale).
class AccumulateIncreaseExpressLeaf : public AccumulateExpressLeaf {
    ZORVAN_CLASS(AccumulateIncreaseExpressLeaf, AccumulateExpressLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    AccumulateExpressLeaf* GetScaleAttribute() const { return scaleLeaf; }

private:
    AccumulateExpressLeaf* scaleLeaf = New<AccumulateExpressLeaf>(0.0f);
};

/// An attribute whose value is (initial value + all operands) * scale. The scale starts at 1.
class AccumulateScaleExpressLeaf : public AccumulateExpressLeaf {
    ZORVAN_CLASS(AccumulateScaleExpressLeaf, AccumulateExpressLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    AccumulateExpressLeaf* GetScaleAttribute() const { return scaleLeaf; }

private:
    AccumulateExpressLeaf* scaleLeaf = New<AccumulateExpressLeaf>(1.0f);
};

/// An attribute whose value is the product of the initial value and all operands.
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

/// Base class for attributes that consist of an initial value and a scale. Operands change only the scale, which starts
/// at 0. Subclasses calculate the value from both.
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

/// An attribute whose value is initial value * (1 + scale).
class FloatIncreaseExpressLeaf : public ScaledExpressLeaf {
    ZORVAN_CLASS(FloatIncreaseExpressLeaf, ScaledExpressLeaf)
public:
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override;
};

/// An attribute whose value is initial value * scale. The value is 0 until operands are added to the scale.
class FloatScaleExpressLeaf : public ScaledExpressLeaf {
    ZORVAN_CLASS(FloatScaleExpressLeaf, ScaledExpressLeaf)
public:
    using ScaledExpressLeaf::ScaledExpressLeaf;
    float GetValue(FProbe* probe = nullptr) override;
};

/// An attribute with a range. Each end of the range is the sum of its own operands. The operands of the upper end get
/// an FRandHighContext as their probe.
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
