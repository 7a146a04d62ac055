/*
 * Converts the value of a property to the type that a stat asks for, and creates new stats from
 * properties, with the conversion rules taken from PropertyValue.
 */
#include "earlier/stats/Property.h"

#include "earlier/stats/PropertyNode.h"
#include "earlier/stats/PropertyValue.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

template<class Value> void AuthoredProperty<Value>::Describe(RecordBuilder<AuthoredProperty>& type) {
    using ClassType = AuthoredProperty;
    ZORVAN_OPTIONAL(key, operation, value);
}

Ref<PropertyNode> Property::NewNode() {
    const Ref<PropertyNode> made = GetNewNode();
    // `node` is a weak reference, so the caller must hold the returned one to keep the stat alive.
    // The property isn't attached: its value only becomes the base value.
    node = made;
    return made;
}

Ref<PropertyNode> Property::GetNewNode() const { return MakeRef<IntPropertyNode>(); }

template<class Value> void TypedProperty<Value>::Assign(PropertyNode& from) {
    // Stores a snapshot: if `from` is a range and this value a plain number, one random number is
    // picked here and kept.
    value = PropertyValue::Read<Value>(from);
}
template<class Value> int TypedProperty<Value>::GetIntValue() const { return PropertyValue::ToInt(value); }
template<class Value> float TypedProperty<Value>::GetFloatValue() const { return PropertyValue::ToFloat(value); }
template<class Value> RandInt TypedProperty<Value>::GetRandIntValue() const { return PropertyValue::ToRandInt(value); }
template<class Value> RandFloat TypedProperty<Value>::GetRandFloatValue() const {
    return PropertyValue::ToRandFloat(value);
}
template<class Value> Ref<PropertyNode> TypedProperty<Value>::GetNewNode() const {
    return MakeRef<TypedPropertyNode<Value>>(value);
}

// The member templates are defined here, so a value type that isn't listed won't link.
template class TypedProperty<int>;
template class TypedProperty<float>;
template class TypedProperty<RandInt>;
template class TypedProperty<RandFloat>;
template class AuthoredProperty<int>;
template class AuthoredProperty<float>;
template class AuthoredProperty<RandInt>;
template class AuthoredProperty<RandFloat>;

} // namespace Zorvan::Game::Earlier
