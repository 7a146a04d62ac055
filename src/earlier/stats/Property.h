#pragma once

#include <string>

#include "earlier/Forward.h"
#include "engine/core/Object.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// How a Property changes the stat that it is attached to.
enum class PropertyOp {
    add = 0, ///< Adds the property's value.
    /// Scales the stat to this percentage: 50 halves the stat. Several such properties scale the stat one after the
    /// other.
    scale = 1,
    /// Raises the stat by this percentage. The percentages of several such properties are added up first: 10 and 20
    /// raise the stat by 30 percent.
    scaleAdd = 2,
    highAdd = 3, ///< For a stat that is a range: adds the property's value to the upper end.
    /// For a stat that is a range: raises the upper end by this percentage of the value that it had before scaleAdd
    /// changed the range.
    highScaleAdd = 4,
    replace = 5, ///< Replaces the stat's base value by the property's value.
};

/// Whether a value in content is a whole number or a real number.
enum class PropertyType { integer = 0, floating = 1 };

/// One change to a stat, such as "10 more attack". An affix, a buff or a spell attaches the Property to a PropertyNode,
/// and detaches it when the effect ends.
class Property : public Counted {
    ZORVAN_CLASS(Property, Counted)
public:
    std::string key; ///< The name of the stat that the property changes.
    PropertyOp operation = PropertyOp::add;
    /// The stat to which the property is attached, or the stat that NewNode has created. May be null.
    Weak<PropertyNode> node;
    Ptr<PropertyAffix> affix; ///< The affix that owns the property, or null.

    /// Creates a new stat with this property's value. Stores the stat in `node` and returns it.
    virtual Ref<PropertyNode> NewNode();
    /// Sets this property's value to the current value of the stat `from`.
    virtual void Assign(PropertyNode& from) {}

    // Each function below returns the property's value, converted to one type. A range that is read as a number gives a
    // random number within the range.

    virtual int GetIntValue() const { return 0; }
    virtual float GetFloatValue() const { return 0; }
    virtual RandInt GetRandIntValue() const { return {}; }
    virtual RandFloat GetRandFloatValue() const { return {}; }
    virtual Ref<PropertyNode> GetNewNode() const;
    int GetInt() const { return GetIntValue(); }
    float GetFloat() const { return GetFloatValue(); }
    RandInt GetRandInt() const { return GetRandIntValue(); }
    RandFloat GetRandFloat() const { return GetRandFloatValue(); }
};

/// A Property whose value is a number or a range.
template<class Value> class TypedProperty final : public Property {
    ZORVAN_CLASS(TypedProperty, Property)
public:
    Value value;

    explicit TypedProperty(Value value = {}, PropertyOp operation = PropertyOp::add) : value(value) {
        this->operation = operation;
    }

    void Assign(PropertyNode& from) override;
    int GetIntValue() const override;
    float GetFloatValue() const override;
    RandInt GetRandIntValue() const override;
    RandFloat GetRandFloatValue() const override;
    Ref<PropertyNode> GetNewNode() const override;
};

using IntProperty = TypedProperty<int>;
using FloatProperty = TypedProperty<float>;
using RandIntProperty = TypedProperty<RandInt>;
using RandFloatProperty = TypedProperty<RandFloat>;
extern template class TypedProperty<int>;
extern template class TypedProperty<float>;
extern template class TypedProperty<RandInt>;
extern template class TypedProperty<RandFloat>;

/// A Property as content writes it: {"key": "moveScale", "operation": "scale", "value": 50}. Components hold the record
/// by value, so that each copy of a template creates a Property of its own.
template<class Value> class AuthoredProperty {
public:
    std::string key;
    PropertyOp operation = PropertyOp::add;
    Value value{};

    /// Returns the Property that this record describes. The first call creates the Property.
    TypedProperty<Value>& Get() {
        if (!entry) {
            entry = MakeRef<TypedProperty<Value>>(value, operation);
            entry->key = key;
        }
        return *entry;
    }

    static void Describe(RecordBuilder<AuthoredProperty>& record);

private:
    Ref<TypedProperty<Value>> entry;
};

} // namespace Zorvan::Game::Earlier
