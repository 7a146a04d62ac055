#pragma once

#include <vector>

#include "tree/base/Probe.h"
#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// A number that other objects can modify, such as attack or speed. Some attributes have operands, which other code
/// adds and removes while the game runs. The number is computed at each call of GetValue, because an operand can return
/// different values for different probes. An attribute does not own its operands.
class AttributeLeaf : public AffixLeaf {
    ZORVAN_CLASS(AttributeLeaf, AffixLeaf)
public:
    virtual float GetValue(FProbe* probe = nullptr) { return 0; }
    virtual void SetValue(float value, FProbe* probe = nullptr) {}
    virtual float GetInitial() const { return 0; }
    virtual void SetInitial(float value) {}
    /// Adds `attribute` as an operand, unless it already is one. Does nothing if this class has no operands.
    virtual void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) {}
    /// Adds an operand, even if this attribute already contains it. Does nothing if this class has no operands.
    virtual void AddMultipleAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) {}
    /// Removes an operand. If it was added several times, removes it only once.
    virtual void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) {}
};

/// An attribute that is a plain number.
class FloatAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(FloatAttributeLeaf, AttributeLeaf)
public:
    explicit FloatAttributeLeaf(float value = 0) : initialValue(value) {}
    float GetValue(FProbe* probe = nullptr) override { return initialValue; }
    void SetValue(float value, FProbe* probe = nullptr) override { initialValue = value; }
    float GetInitial() const override { return initialValue; }
    void SetInitial(float value) override { initialValue = value; }

private:
    float initialValue;
};

/// An attribute with a range. Each call of GetValue picks a number from the range at random.
class RandAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(RandAttributeLeaf, AttributeLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    virtual float GetValueLow(FProbe* probe = nullptr) { return 0; }
    virtual void SetValueLow(float value, FProbe* probe = nullptr) {}
    virtual float GetValueHigh(FProbe* probe = nullptr) { return 0; }
    virtual void SetValueHigh(float value, FProbe* probe = nullptr) {}
    virtual float GetInitialHigh() const { return 0; }
    virtual void SetInitialHigh(float value) {}
};

/// A probe that carries one number.
class FFloatProbeContext : public FProbeContext {
    ZORVAN_CLASS(FFloatProbeContext, FProbeContext)
public:
    float valueData = 0;
};

/// The probe that operands get while the upper end of a range is computed. Its parent is the caller's probe.
class FRandHighContext : public FProbeContext {
    ZORVAN_CLASS(FRandHighContext, FProbeContext)
};

} // namespace Zorvan::Game
