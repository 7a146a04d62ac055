/*
 * Calculates stats on demand, as trees whose inner stats combine two operands and whose leaves
 * apply properties to a base value. A typed read calls Calculate, which runs Apply and then the
 * chosen operation; the operation reads both operands, and so calculates them in turn. The result
 * stays in `value` only until the next calculation. A stat owns its operands and attached
 * properties, while the links back from them are weak.
 */
#include "earlier/stats/PropertyNode.h"

#include <algorithm>

#include "earlier/stats/PropertyValue.h"
#include "engine/core/Assert.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

std::string PropertyNode::ToString() {
    // ToDescription only formats the last result, so the value must be brought up to date first.
    Calculate();
    return ToDescription();
}

void PropertyNode::AddProperty(Property& property) {
    // `node` is set even if this type of stat ignores the operation, so it doesn't prove that the
    // property is in a list. Detach a property from its old stat first, because this call doesn't
    // remove it there.
    property.node = this;
    Entries* entries = GetEntries(property.operation);
    // Compares addresses, not values: two separate properties that both add 10 raise the stat by
    // 20.
    if (entries && std::ranges::find(*entries, &property, &Ref<Property>::Get) == entries->end())
        entries->emplace_back(&property);
}

void PropertyNode::RemoveProperty(Property& property) {
    property.node = nullptr;
    // The list may hold the last reference to the property, so don't use the property after this
    // step.
    if (Entries* entries = GetEntries(property.operation))
        std::erase_if(*entries, [removed = &property](const Ref<Property>& entry) { return entry.Get() == removed; });
}

int PropertyNode::GetPropertyCount() const {
    return static_cast<int>(addList.size() + scaleAddList.size() + scaleList.size());
}

PropertyNode::Entries* PropertyNode::GetEntries(PropertyOp operation) {
    switch (operation) {
    case PropertyOp::add: return &addList;
    case PropertyOp::scale: return &scaleList;
    case PropertyOp::scaleAdd: return &scaleAddList;
    case PropertyOp::replace: return &replaceList;
    // The operations for the upper end arrive here only for plain numbers, since ranges handle
    // them in their override.
    default: return nullptr;
    }
}

void PropertyNode::Set(PropertyNode& newLeft, PropertyNode& newRight) {
    // A stat that is its own operand would make Calculate recurse without end. Only the direct
    // case is checked here, so callers must not build longer loops.
    ZORVAN_ASSERT(&newLeft != this && &newRight != this);
    newLeft.parent = this;
    newRight.parent = this;
    // The old operands may hold the only reference to the new ones.
    Ref<PropertyNode> heldRight = &newRight;
    left = &newLeft;
    right = std::move(heldRight);
}

void PropertyNode::Combine(PropertyNode& newLeft, PropertyNode& newRight, Operation operation) {
    Set(newLeft, newRight);
    localOperation = operation;
}

void PropertyNode::Add(PropertyNode& newLeft, PropertyNode& newRight) {
    // The pointer names a virtual function, so the call in Calculate reaches the override for this
    // stat's own value type.
    Combine(newLeft, newRight, &PropertyNode::AddOp);
}
void PropertyNode::Multiply(PropertyNode& newLeft, PropertyNode& newRight) {
    Combine(newLeft, newRight, &PropertyNode::MultiplyOp);
}
void PropertyNode::Scale(PropertyNode& newLeft, PropertyNode& newRight) {
    Combine(newLeft, newRight, &PropertyNode::ScaleOp);
}
void PropertyNode::High(PropertyNode& newLeft, PropertyNode& newRight) {
    Combine(newLeft, newRight, &PropertyNode::HighOp);
}

void PropertyNode::Calculate() {
    // Apply runs even if there are operands. The other operations overwrite its result, but HighOp
    // on a range sets just the upper end and keeps the lower end from Apply.
    Apply();
    if (const Operation operation = GetOperation(); operation && left && right) (this->*operation)(*left, *right);
}

template<class Value> Ref<PropertyNode> TypedPropertyNode<Value>::New() const { return MakeRef<TypedPropertyNode>(); }

template<class Value> int TypedPropertyNode<Value>::GetInt() {
    Calculate();
    return PropertyValue::ToInt(value);
}

template<class Value> float TypedPropertyNode<Value>::GetFloat() {
    Calculate();
    return PropertyValue::ToFloat(value);
}

template<class Value> RandInt TypedPropertyNode<Value>::GetRandInt() {
    // A range of real numbers can't be read as a range of whole numbers.
    if constexpr (std::is_same_v<Value, RandFloat>) return {};
    Calculate();
    return PropertyValue::ToRandInt(value);
}

template<class Value> RandFloat TypedPropertyNode<Value>::GetRandFloat() {
    Calculate();
    return PropertyValue::ToRandFloat(value);
}

// A range as base value is still converted by picking a random number, so repeated calls may
// differ.
template<class Value> int TypedPropertyNode<Value>::SourceInt() const { return PropertyValue::ToInt(source); }
template<class Value> float TypedPropertyNode<Value>::SourceFloat() const { return PropertyValue::ToFloat(source); }
template<class Value> RandInt TypedPropertyNode<Value>::SourceRandInt() const {
    return std::is_same_v<Value, RandFloat> ? RandInt() : PropertyValue::ToRandInt(source);
}
template<class Value> RandFloat TypedPropertyNode<Value>::SourceRandFloat() const {
    return PropertyValue::ToRandFloat(source);
}

// Reading an operand may pick a random number. The left operand is read first, in its own statement, so that the order
// doesn't depend on the compiler.

template<class Value> void TypedPropertyNode<Value>::AddOp(PropertyNode& l, PropertyNode& r) {
    // Both operands are converted to this stat's type before the addition. A whole-number stat
    // with the operands 2.7 and 1.6 therefore gives 2 + 1 = 3, not 4.
    const Value first = PropertyValue::Read<Value>(l);
    value = PropertyValue::Add(first, PropertyValue::Read<Value>(r));
}

template<class Value> void TypedPropertyNode<Value>::MultiplyOp(PropertyNode& l, PropertyNode& r) {
    if constexpr (std::is_same_v<Value, int>) {
        // Reads real numbers so that the fraction of a factor counts: 10 times 1.5 gives 15, while
        // whole operands would give 10. Only the product is rounded down.
        const float first = l.GetFloat();
        value = PropertyValue::ToInt(first * r.GetFloat());
    } else {
        using Factor = std::conditional_t<std::is_same_v<Value, RandFloat>, RandFloat, float>;
        const Value first = PropertyValue::Read<Value>(l);
        value = first * PropertyValue::Read<Factor>(r);
    }
}

template<class Value> void TypedPropertyNode<Value>::ScaleOp(PropertyNode& l, PropertyNode& r) {
    const Value first = PropertyValue::Read<Value>(l);
    // The percentage is read once as a real number, so a range gets the same percentage for both
    // ends.
    value = NumberExtention::MulPercent(first, r.GetFloat());
}

template<class Value> void TypedPropertyNode<Value>::HighOp(PropertyNode& l, PropertyNode& r) {
    if constexpr (IsRange) {
        const auto upper = PropertyValue::Read<Value>(l).GetHigh();
        // Reads the right operand as a single number, even if it is a range. With 5 to 9 on the
        // left and 3 on the right, the upper end becomes 12.
        value.SetHigh(PropertyValue::Add(upper, PropertyValue::Read<decltype(value.GetHigh())>(r)));
    } else {
        // A plain number has no upper end, so this is a sum of whole numbers. Even a float stat
        // rounds both operands down first.
        const int first = l.GetInt();
        value = static_cast<Value>(PropertyValue::Add(first, r.GetInt()));
    }
}

// The order of the steps decides the result. A base value of 100 with add 20, scaleAdd 10 and 20,
// and scale 50 goes from 100 to 120, then to 156 (130 percent), then to 78.
template<class Value> void TypedPropertyNode<Value>::Apply() {
    const auto sumOnto = [](float percent, const Entries& entries) {
        for (const Ref<Property>& entry : entries) percent += entry->GetFloatValue();
        return percent;
    };
    // Starting from the base value keeps the changes of earlier calculations from piling up.
    value = source;
    // The replacement that was attached last wins. Additions come afterwards, so they survive it.
    for (const Ref<Property>& entry : replaceList) value = PropertyValue::Read<Value>(*entry);
    for (const Ref<Property>& entry : addList) value = PropertyValue::Add(value, PropertyValue::Read<Value>(*entry));
    if constexpr (IsRange) {
        using End = decltype(value.GetHigh());
        // The amount is read as a whole number even for a range of real numbers, so 2.7 adds 2.
        for (const Ref<Property>& entry : high.highAddList)
            value.SetHigh(PropertyValue::Add(value.GetHigh(), static_cast<End>(entry->GetIntValue())));
        // Remembers the upper end after highAdd but before scaleAdd, so that the two percentages
        // don't multiply. For 10 to 20 with highAdd 4, scaleAdd 50 and highScaleAdd 25, this is
        // 24; the range becomes 15 to 36, and 25 percent of 24 then lifts the upper end to 42.
        const auto unscaledHigh = value.GetHigh();
        value = NumberExtention::MulPercent(value, sumOnto(100, scaleAddList));
        value.SetHigh(PropertyValue::Add(value.GetHigh(),
                                         NumberExtention::MulPercent(unscaledHigh, sumOnto(0, high.highScaleAddList))));
    } else {
        value = NumberExtention::MulPercent(value, sumOnto(100, scaleAddList));
    }
    // Each percentage applies to the previous result: 50 twice turns 200 into 100 and then 50.
    for (const Ref<Property>& entry : scaleList) value = NumberExtention::MulPercent(value, entry->GetFloatValue());
}

template<class Value> std::string TypedPropertyNode<Value>::ToDescription() const {
    // A lower end of 0 or less is shown as 1, so 0 to 8 reads as 1 to 8. The value itself doesn't
    // change.
    if constexpr (std::is_same_v<Value, RandInt>)
        return (value.GetLow() > 0 ? value : RandInt(1, value.GetHigh())).ToString();
    else if constexpr (IsRange)
        return value.ToString();
    else
        return NumberExtention::ToText(value);
}

template<class Value> PropertyNode::Entries* TypedPropertyNode<Value>::GetEntries(PropertyOp operation) {
    // The lists for the upper end exist only in ranges, so this check must be made at compile
    // time.
    if constexpr (IsRange) {
        if (operation == PropertyOp::highAdd) return &high.highAddList;
        if (operation == PropertyOp::highScaleAdd) return &high.highScaleAddList;
    }
    return PropertyNode::GetEntries(operation);
}

template class TypedPropertyNode<int>;
template class TypedPropertyNode<float>;
template class TypedPropertyNode<RandInt>;
template class TypedPropertyNode<RandFloat>;

} // namespace Zorvan::Game::Earlier
