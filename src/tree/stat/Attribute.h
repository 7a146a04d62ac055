#pragma once

#include <vector>

#include "tree/base/Probe.h"
#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// A number that other objects may modify: attack, speed, counts, ranks. It is asked with a probe, and may be made of
/// operands that others add and remove while the game runs. Nothing is cached, so an operand may answer differently for
/// different probes. Operands are shared; whoever lists them does not own them.
class AttributeLeaf : public AffixLeaf {
    ZORVAN_CLASS(AttributeLeaf, AffixLeaf)
public:
    virtual float GetValue(FProbe* probe = nullptr) { return 0; }
    virtual void SetValue(float value, FProbe* probe = nullptr) {}
    virtual float GetInitial() const { return 0; }
    virtual void SetInitial(float value) {}
    /// Adds an operand, unless it is there already. Attributes without operands ignore it.
    virtual void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) {}
    /// Adds an operand, even if it is there already. Attributes without operands ignore it.
    virtual void AddMultipleAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) {}
    /// Removes one occurrence of an operand.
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

/// An attribute that is a range: each reading picks a number from it at random.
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

/// Carries one number down a call.
class FFloatProbeContext : public FProbeContext {
    ZORVAN_CLASS(FFloatProbeContext, FProbeContext)
public:
    float valueData = 0;
};

/// Marks that the upper end of a range is being asked for. The caller's own probe is its parent.
class FRandHighContext : public FProbeContext {
    ZORVAN_CLASS(FRandHighContext, FProbeContext)
};

} // namespace Zorvan::Game
