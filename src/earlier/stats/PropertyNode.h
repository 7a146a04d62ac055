#pragma once

#include <concepts>
#include <string>
#include <vector>

#include "earlier/stats/Property.h"

namespace Zorvan::Game::Earlier {

/// A stat: a base value with the entries that change it, or two other stats that are combined. Nothing is cached, so
/// every read sees the entries of that moment, and a range that is read as a number gives a new random one each time.
///
///     const Ref<PropertyNode> damage = (weapon + bonus) * attackScale; // * scales by a percentage
///
/// An entry on a combined stat changes nothing: attach it to an operand.
class PropertyNode : public Counted {
    ZORVAN_CLASS(PropertyNode, Counted)
public:
    using Operation = void (PropertyNode::*)(PropertyNode& left, PropertyNode& right);

    Weak<PropertyNode> parent;     ///< The node that it last became an operand of.
    Ref<PropertyNode> left, right; ///< Null in a stat that combines nothing.
    /// An operation that is set here goes before the one that was chosen with the operands.
    Operation overrideOperation = nullptr;

    /// Returns a node of the same kind with the value 0.
    virtual Ref<PropertyNode> New() const { return nullptr; }

    // These work the stat out and return it in the form that is asked for.

    virtual int GetInt() { return 0; }
    virtual float GetFloat() { return 0; }
    virtual RandInt GetRandInt() { return {}; }
    virtual RandFloat GetRandFloat() { return {}; }
    virtual std::string ToString();

    // These return the base value, without entries.

    virtual int SourceInt() const { return 0; }
    virtual float SourceFloat() const { return 0; }
    virtual RandInt SourceRandInt() const { return {}; }
    virtual RandFloat SourceRandFloat() const { return {}; }

    /// Attaches an entry, unless it is attached already. Entries of one operation apply in the order of attaching.
    virtual void AddProperty(Property& property);
    /// Detaches an entry, which must still have the operation that it was attached with.
    virtual void RemoveProperty(Property& property);
    /// Counts the entries that add or scale.
    int GetPropertyCount() const;

    /// Records the operands; the four operations below also choose how they are combined.
    void Set(PropertyNode& newLeft, PropertyNode& newRight);
    void Add(PropertyNode& newLeft, PropertyNode& newRight);
    void Multiply(PropertyNode& newLeft, PropertyNode& newRight);
    /// The right operand is a percentage.
    void Scale(PropertyNode& newLeft, PropertyNode& newRight);
    /// The right operand raises the upper end of the left one.
    void High(PropertyNode& newLeft, PropertyNode& newRight);

    Operation GetOperation() const { return overrideOperation ? overrideOperation : localOperation; }
    void ResetOperation() { overrideOperation = nullptr; }
    virtual void AddOp(PropertyNode& l, PropertyNode& r) {}
    virtual void MultiplyOp(PropertyNode& l, PropertyNode& r) {}
    virtual void ScaleOp(PropertyNode& l, PropertyNode& r) {}
    virtual void HighOp(PropertyNode& l, PropertyNode& r) {}

    /// Works out the value: first from the base value and the entries, then from the operands, if there are two.
    void Calculate();
    /// Works out the value from the base value and the entries.
    virtual void Apply() {}
    /// Returns the value that was last worked out, as an item's description shows it.
    virtual std::string ToDescription() const { return {}; }

protected:
    using Entries = std::vector<Ref<Property>>;
    Entries addList, scaleList, scaleAddList, replaceList;

    /// Returns the list for entries of an operation, or null when this kind of node ignores them.
    virtual Entries* GetEntries(PropertyOp operation);

private:
    Operation localOperation = nullptr;

    void Combine(PropertyNode& newLeft, PropertyNode& newRight, Operation operation);
};

/// A stat whose value is a number or a range.
template<class Value> class TypedPropertyNode : public PropertyNode {
    ZORVAN_CLASS(TypedPropertyNode, PropertyNode)
public:
    Value value;  ///< What was last worked out.
    Value source; ///< The base value.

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

/// Returns the sum of two stats, as a node of the left one's kind.
template<std::derived_from<PropertyNode> Left, std::derived_from<PropertyNode> Right>
Ref<PropertyNode> operator+(const Ref<Left>& left, const Ref<Right>& right) {
    const Ref<PropertyNode> sum = left->New();
    sum->Add(*left, *right);
    return sum;
}

/// Returns the left stat scaled by the right one as a percentage, as a node of the left one's kind.
template<std::derived_from<PropertyNode> Left, std::derived_from<PropertyNode> Right>
Ref<PropertyNode> operator*(const Ref<Left>& left, const Ref<Right>& right) {
    const Ref<PropertyNode> scaled = left->New();
    scaled->Scale(*left, *right);
    return scaled;
}

} // namespace Zorvan::Game::Earlier
