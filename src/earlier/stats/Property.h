#pragma once

#include <string>

#include "earlier/Forward.h"
#include "engine/core/Object.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Says how an entry changes the stat that it is attached to.
enum class PropertyOp {
    add = 0,          ///< Adds its value.
    scale = 1,        ///< Multiplies by its value as a percentage, one entry after the other.
    scaleAdd = 2,     ///< Adds its value to one percentage that starts at 100 and is applied once.
    highAdd = 3,      ///< Adds its value to the upper end of a range.
    highScaleAdd = 4, ///< Adds that percentage of a range's unscaled upper end to the upper end.
    replace = 5,      ///< Takes the place of the base value.
};

/// Says whether an authored value is a whole number.
enum class PropertyType { integer = 0, floating = 1 };

/// One change to a stat, such as "10 more attack": an affix, a buff or a spell attaches it to a PropertyNode, and
/// detaches it when its effect ends. The node holds it meanwhile, so it may outlive whoever made it.
class Property : public Counted {
    ZORVAN_CLASS(Property, Counted)
public:
    std::string key; ///< The name of the stat that it is meant for.
    PropertyOp operation = PropertyOp::add;
    Weak<PropertyNode> node;  ///< The node that it was last attached to, or that NewNode made of it.
    Ptr<PropertyAffix> affix; ///< Null unless an affix owns it.

    /// Makes a stat of its own out of the value, and remembers it as the entry's node.
    virtual Ref<PropertyNode> NewNode();
    /// Copies the present value of a stat into the entry.
    virtual void Assign(PropertyNode& from) {}

    // The value in the form that a node asks for. A range that is read as a number gives a random one of its numbers.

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

/// An entry whose value is a number or a range.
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

/// An entry as content writes it: {"key": "moveScale", "operation": "scale", "value": 50}. A component holds it by
/// value, so that each copy of a template gets an entry of its own.
template<class Value> class AuthoredProperty {
public:
    std::string key;
    PropertyOp operation = PropertyOp::add;
    Value value{};

    /// Returns the entry to attach and detach. The first call makes it from the fields above.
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
