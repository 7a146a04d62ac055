#pragma once

#include <concepts>
#include <string>
#include <vector>

#include "earlier/stats/Property.h"

namespace Zorvan::Game::Earlier {

/// A stat, such as a hero's attack. It has either a base value and properties that change it, or two other stats as
/// operands. Nothing is cached: each read calculates the value again, and a range that is read as a number gives a new
/// random number.
///
///     const Ref<PropertyNode> damage = (weapon + bonus) * attackScale; // * scales by a percentage
///
/// A Property that is attached to a stat with operands has no effect. Attach it to one of the operands.
class PropertyNode : public Counted {
    ZORVAN_CLASS(PropertyNode, Counted)
public:
    using Operation = void (PropertyNode::*)(PropertyNode& left, PropertyNode& right);

    Weak<PropertyNode> parent; ///< The stat that has this stat as an operand. Nothing reads this field.
    /// The two stats from which this stat is calculated. Null if this stat has a base value.
    Ref<PropertyNode> left, right;
    /// If set, replaces the operation that Add, Multiply, Scale or High has chosen for the two operands. Nothing sets
    /// this field.
    Operation overrideOperation = nullptr;

    /// Returns a new stat of the same type with the value 0.
    virtual Ref<PropertyNode> New() const { return nullptr; }

    // Each function below calculates the stat and returns the result, converted to one type.

    virtual int GetInt() { return 0; }
    virtual float GetFloat() { return 0; }
    virtual RandInt GetRandInt() { return {}; }
    virtual RandFloat GetRandFloat() { return {}; }
    virtual std::string ToString();

    // Each function below returns the base value, without the changes by properties. Nothing calls these functions.

    virtual int SourceInt() const { return 0; }
    virtual float SourceFloat() const { return 0; }
    virtual RandInt SourceRandInt() const { return {}; }
    virtual RandFloat SourceRandFloat() const { return {}; }

    /// Attaches a property, which then changes this stat. Does nothing if the property is attached already. Properties
    /// with the same operation apply in the order in which they were attached.
    virtual void AddProperty(Property& property);
    /// Detaches a property. The property's `operation` must not have changed since AddProperty.
    virtual void RemoveProperty(Property& property);
    /// Returns how many attached properties add to the stat or scale it.
    int GetPropertyCount() const;

    /// Sets the two operands of this stat, but not the operation that combines them. Add, Multiply, Scale and High set
    /// the operation, too.
    void Set(PropertyNode& newLeft, PropertyNode& newRight);
    void Add(PropertyNode& newLeft, PropertyNode& newRight);
    /// Makes this stat the product of two other stats. Nothing calls this function.
    void Multiply(PropertyNode& newLeft, PropertyNode& newRight);
    /// Makes this stat the value of `newLeft`, scaled by `newRight` percent.
    void Scale(PropertyNode& newLeft, PropertyNode& newRight);
    /// Sets the upper end of this stat's range to a sum: the upper end of `newLeft`, plus the number `newRight`.
    /// Nothing calls this function.
    void High(PropertyNode& newLeft, PropertyNode& newRight);

    Operation GetOperation() const { return overrideOperation ? overrideOperation : localOperation; }
    /// Sets overrideOperation to null. Nothing calls this function.
    void ResetOperation() { overrideOperation = nullptr; }
    virtual void AddOp(PropertyNode& l, PropertyNode& r) {}
    virtual void MultiplyOp(PropertyNode& l, PropertyNode& r) {}
    virtual void ScaleOp(PropertyNode& l, PropertyNode& r) {}
    virtual void HighOp(PropertyNode& l, PropertyNode& r) {}

    /// Calculates the value of this stat: from its two operands if it has any, and otherwise from its base value and
    /// properties.
    void Calculate();
    /// Calculates the value from the base value and the properties.
    virtual void Apply() {}
    /// Returns the last calculated value as text for the description of an item.
    virtual std::string ToDescription() const { return {}; }

protected:
    using Entries = std::vector<Ref<Property>>;
    Entries addList, scaleList, scaleAddList, replaceList;

    /// Returns the list for properties with the given operation, or null if this type of stat ignores them.
    virtual Entries* GetEntries(PropertyOp operation);

private:
    Operation localOperation = nullptr;

    void Combine(PropertyNode& newLeft, PropertyNode& newRight, Operation operation);
};

/// A stat whose value is a number or a range.
template<class Value> class TypedPropertyNode : public PropertyNode {
    ZORVAN_CLASS(TypedPropertyNode, PropertyNode)
public:
    Value value;  ///< The last calculated value.
    Value source; ///< The value before any property changes it.

    explicit TypedPropertyNode(Value base = {}) : value(base), source(base) {}

    using PropertyNode::Set;
    /// Sets the base value.
    void Set(Value base) { value = source = base; }

    Ref<PropertyNode> New() const override;
    int GetInt() override;
    float GetFloat() override;
    RandInt GetRandInt() override;
    RandFloat GetRandFloat() override;
    int SourceInt() const override;
    float SourceFloat() const override;
    RandInt SourceRandInt() const override;
    RandFloat SourceRandFloat() const override;
    void AddOp(PropertyNode& l, PropertyNode& r) override;
    void MultiplyOp(PropertyNode& l, PropertyNode& r) override;
    void ScaleOp(PropertyNode& l, PropertyNode& r) override;
    void HighOp(PropertyNode& l, PropertyNode& r) override;
    void Apply() override;
    std::string ToDescription() const override;

protected:
    Entries* GetEntries(PropertyOp operation) override;

private:
    static constexpr bool IsRange = !std::is_arithmetic_v<Value>;
    struct HighEntries {
        Entries highAddList, highScaleAddList;
    };
    struct NoEntries {};
    [[no_unique_address]] std::conditional_t<IsRange, HighEntries, NoEntries> high;
};

using IntPropertyNode = TypedPropertyNode<int>;
using FloatPropertyNode = TypedPropertyNode<float>;
using RandIntPropertyNode = TypedPropertyNode<RandInt>;
using RandFloatPropertyNode = TypedPropertyNode<RandFloat>;
extern template class TypedPropertyNode<int>;
extern template class TypedPropertyNode<float>;
extern template class TypedPropertyNode<RandInt>;
extern template class TypedPropertyNode<RandFloat>;

/// Returns a new stat that is the sum of two others. The new stat has the same type as `left`.
template<std::derived_from<PropertyNode> Left, std::derived_from<PropertyNode> Right>
Ref<PropertyNode> operator+(const Ref<Left>& left, const Ref<Right>& right) {
    const Ref<PropertyNode> sum = left->New();
    sum->Add(*left, *right);
    return sum;
}

/// Returns a new stat: `left` scaled by `right` percent. The new stat has the same type as `left`.
template<std::derived_from<PropertyNode> Left, std::derived_from<PropertyNode> Right>
Ref<PropertyNode> operator*(const Ref<Left>& left, const Ref<Right>& right) {
    const Ref<PropertyNode> scaled = left->New();
    scaled->Scale(*left, *right);
    return scaled;
}

} // namespace Zorvan::Game::Earlier
