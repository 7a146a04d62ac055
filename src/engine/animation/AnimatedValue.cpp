/*
 * Connects one path in an animation clip to a value of a node or component, so that a curve can
 * drive it. The constructor resolves the path to an owner, a kind and an optional channel, and
 * then stores the original numbers. Follow and Restore both work on an array of four floats: Load
 * converts the current value into it where needed, and Store converts it back. Since the original
 * is read in the constructor, an object must be created before any clip changes its value.
 */
#include "engine/animation/AnimatedValue.h"

#include <cstring>
#include <stdexcept>

#include "engine/core/Describe.h"
#include "engine/core/Text.h"
#include "engine/scene/Node.h"

namespace Zorvan {

namespace {

/// Removes the first name from a text such as "Image.color.a", and returns this name.
std::string_view TakeName(std::string_view& names) {
    // "Image.color.a" gives "Image" and leaves "color.a". Taking the last name leaves an empty
    // text, which callers use to see that no channel was given.
    const std::size_t dot = names.find('.');
    const std::string_view name = names.substr(0, dot);
    names = dot == std::string_view::npos ? std::string_view() : names.substr(dot + 1);
    return name;
}

/// Returns how many floats a value of this type consists of. Returns 0 if the type is neither float nor a vector or
/// color.
std::int8_t CountNumbers(const ValueKind& kind) {
    // Kinds are compared by address, so this relies on KindOf returning the same object each time
    // for a type.
    if (&kind == &KindOf<float>()) return 1;
    if (&kind == &KindOf<Vec2>()) return 2;
    if (&kind == &KindOf<Vec3>()) return 3;
    return &kind == &KindOf<Vec4>() || &kind == &KindOf<Color>() ? 4 : 0;
}

/// Returns the value of the last key up to the given time. Used for booleans, which change only at the keys.
float StepAt(const Curve& curve, float time) {
    // Before the first key, the value of the first key applies. The loop doesn't compare the keys
    // with each other, so they must be in order of time.
    float value = curve.IsEmpty() ? 0 : curve.GetKeys().front().value;
    for (const Curve::Key& key : curve.GetKeys())
        if (key.time <= time) value = key.value;
    return value;
}

} // namespace

AnimatedValue::AnimatedValue(Node& root, std::string_view path) {
    const std::size_t slash = path.rfind('/');
    Node* node = slash == std::string_view::npos ? &root : root.FindChild(path.substr(0, slash));
    if (!node) throw std::runtime_error(Concat("there is no \"", path.substr(0, slash), "\" below ", root.GetPath()));
    // Without a slash, `slash` is npos and adding 1 wraps round to 0, so the whole path is used.
    std::string_view names = path.substr(slash + 1);
    // The four node values come first, so a component's field called "position" is found only if
    // the path also names its class.
    if (FindNodeValue(*node, names.substr(0, names.find('.'))))
        TakeName(names);
    else
        FindField(*node, names);
    if (!names.empty())
        FindChannel(names);
    else if (kind == Kind::Rotation)
        channel = 2;
    first = Load();
    // Follow compares with this number, so an unforced first call that gives the same number sets
    // nothing.
    written = first[channel < 0 ? 0 : static_cast<std::size_t>(channel)];
}

bool AnimatedValue::FindNodeValue(Node& node, std::string_view name) {
    constexpr std::pair<std::string_view, Kind> kinds[] = {
        {"position", Kind::Position}, {"rotation", Kind::Rotation}, {"scale", Kind::Scale}, {"active", Kind::Active}};
    for (const auto& [known, itsKind] : kinds) {
        if (name != known) continue;
        owner = &node;
        kind = itsKind;
        count = kind == Kind::Active ? 1 : 3;
        return true;
    }
    return false;
}

void AnimatedValue::FindField(Node& node, std::string_view& names) {
    const std::string_view all = names;
    // If the first name isn't a known class, it is taken as the name of the field, and all
    // components of the node are searched.
    const Type* type = Type::Find(names.substr(0, names.find('.')));
    if (type) TakeName(names);
    const std::string_view name = TakeName(names);
    for (Component* component : node.GetComponents()) {
        if (type && !component->GetType().Is(*type)) continue;
        const Field* found = FindFieldByKey(component->GetType().GetFields(), name);
        // A field with exactly this name is preferred to one that has an underscore before the name.
        if (!found || (field && found->GetName() != name)) continue;
        owner = component;
        field = found;
        if (found->GetName() == name) break;
    }
    if (!field) throw std::runtime_error(Concat("no component of ", node.GetPath(), " has a field \"", all, "\""));
    count = CountNumbers(field->GetKind());
    // For floats, vectors and colors, `kind` keeps its default, Numbers.
    if (count > 0) return;
    count = 1;
    if (&field->GetKind() == &KindOf<bool>())
        kind = Kind::Switch;
    else if (&field->GetKind() == &KindOf<int>())
        kind = Kind::Integer;
    else
        throw std::runtime_error(
            Concat("the field \"", all, "\" of ", node.GetPath(), " is no number, switch, vector or color"));
}

void AnimatedValue::FindChannel(std::string_view letter) {
    // Both sets of letters work for each type, so ".g" means the same as ".y". The size check
    // rejects texts such as "xy", which `find` would accept. The place must be below `count`, so
    // ".z" fails for a Vec2.
    for (const std::string_view letters : {"xyzw", "rgba"})
        if (const std::size_t place = letters.find(letter);
            letter.size() == 1 && place < static_cast<std::size_t>(count))
            channel = static_cast<std::int8_t>(place);
    if (channel < 0 || count == 1) throw std::runtime_error(Concat("there is no \"", letter, "\" in it"));
}

void AnimatedValue::Follow(const Curve& curve, float time, bool isForced) {
    const bool isSwitch = kind == Kind::Active || kind == Kind::Switch;
    // Interpolating a switch would give fractions between its keys, and Store treats any number
    // except 0 as on.
    const float value = isSwitch ? StepAt(curve, time) : curve.Evaluate(time);
    if ((value == written && !isForced) || !owner) return;
    written = value;
    if (kind == Kind::Rotation && channel == 2) {
        const Quat rotation = GetNode().GetLocalRotation();
        // Most nodes are rotated only about the z axis. For these, the other two angles need not be converted.
        if (rotation.x == 0 && rotation.y == 0) return GetNode().SetLocalRotation(RotationZ(value));
    }
    Numbers numbers{};
    // The other channels must keep their current numbers, since Store always writes the whole
    // value. If all channels are replaced, nothing needs to be loaded.
    if (channel >= 0 && count > 1) numbers = Load();
    for (std::int8_t i = 0; i < count; ++i)
        if (channel < 0 || channel == i) numbers[static_cast<std::size_t>(i)] = value;
    Store(numbers);
}

void AnimatedValue::Restore() {
    const float before = first[channel < 0 ? 0 : static_cast<std::size_t>(channel)];
    // `written` holds a single number, so it can't tell whether a value with several animated
    // channels is already restored.
    const bool isSingle = channel >= 0 || count == 1;
    if (!owner || (isSingle && written == before)) return; // the owner is gone, or the value is already restored
    // Starting from the current value leaves the channels alone that this object doesn't animate.
    Numbers numbers = Load();
    for (std::int8_t i = 0; i < count; ++i)
        if (channel < 0 || channel == i) numbers[static_cast<std::size_t>(i)] = first[static_cast<std::size_t>(i)];
    // Without this, a later Follow could take its number for the one already set and skip it.
    written = before;
    Store(numbers);
}

AnimatedValue::Numbers AnimatedValue::Load() const {
    const auto numbersOf = [](Vec3 vector) { return Numbers{vector.x, vector.y, vector.z, 0}; };
    switch (kind) {
    case Kind::Position: return numbersOf(GetNode().GetLocalPosition());
    case Kind::Rotation: return numbersOf(ToEuler(GetNode().GetLocalRotation()));
    case Kind::Scale: return numbersOf(GetNode().GetLocalScale());
    case Kind::Active: return {GetNode().IsActive() ? 1.0f : 0.0f};
    case Kind::Switch: {
        bool isOn = false;
        field->Get(owner.Get(), &isOn);
        return {isOn ? 1.0f : 0.0f};
    }
    case Kind::Integer: {
        int number = 0;
        field->Get(owner.Get(), &number);
        return {static_cast<float>(number)};
    }
    case Kind::Numbers: break;
    }
    // Vectors and colors consist only of floats, so their memory can be copied.
    Numbers numbers;
    // The buffer has room for the largest type, four floats. A smaller one, such as a Vec2, leaves
    // the remaining numbers at 0.
    alignas(16) std::byte value[sizeof numbers] = {};
    field->Get(owner.Get(), value);
    std::memcpy(numbers.data(), value, sizeof numbers);
    return numbers;
}

void AnimatedValue::Store(const Numbers& numbers) {
    const Vec3 vector(numbers[0], numbers[1], numbers[2]);
    switch (kind) {
    case Kind::Position: return GetNode().SetLocalPosition(vector);
    case Kind::Rotation: return GetNode().SetLocalRotation(FromEuler(vector));
    case Kind::Scale: return GetNode().SetLocalScale(vector);
    case Kind::Active: return GetNode().SetActive(numbers[0] != 0);
    case Kind::Switch: {
        const bool isOn = numbers[0] != 0;
        return field->Set(owner.Get(), &isOn);
    }
    case Kind::Integer: {
        // A curve can give fractions between its keys, which an int can't hold.
        const int number = RoundToInt(numbers[0]);
        return field->Set(owner.Get(), &number);
    }
    case Kind::Numbers: break;
    }
    alignas(16) std::byte value[sizeof numbers];
    std::memcpy(value, numbers.data(), sizeof numbers);
    field->Set(owner.Get(), value);
}

// The cast is valid only for Position, Rotation, Scale and Active, for which FindNodeValue made
// the node the owner. For the other kinds, the owner is a component. The owner must still exist.
Node& AnimatedValue::GetNode() const { return static_cast<Node&>(*owner); }

} // namespace Zorvan
