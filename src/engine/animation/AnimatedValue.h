#pragma once

#include <array>
#include <cstdint>
#include <string_view>

#include "engine/core/Object.h"

namespace Zorvan {

class Curve;
class Field;
class Node;

/// A value of a node or component that is changed by animation clips. Also stores the original value, which was there
/// before any clip was shown.
class AnimatedValue {
public:
    /// Finds a value by its path below the root, such as "Board/position.y", "Board/Image.color.a" or "alpha". The path
    /// ends with "position", "rotation", "scale" or "active" of a node, or with a field of a component. The class of
    /// the component may be omitted. Without a letter such as ".y" at the end, all numbers of a vector or color get the
    /// same value, and a rotation is about the z axis. Throws an error if there is no such value.
    AnimatedValue(Node& root, std::string_view path);

    bool operator==(const AnimatedValue& other) const {
        return owner == other.owner && field == other.field && kind == other.kind && channel == other.channel;
    }

    /// Sets the value to the number that the curve has at the given time. If `isForced` is false, a number that equals
    /// the last one is not set again.
    void Follow(const Curve& curve, float time, bool isForced);
    /// Restores the original value.
    void Restore();

private:
    enum class Kind : std::uint8_t { Position, Rotation, Scale, Active, Switch, Integer, Numbers };
    using Numbers = std::array<float, 4>;

    Ptr<Object> owner;
    const Field* field = nullptr;
    Kind kind = Kind::Numbers;
    std::int8_t count = 1, ///< How many numbers the value consists of, such as 2 for a Vec2.
        channel = -1;      ///< The index of the animated number in a vector or color, or -1 for all.
    float written = 0;
    /// The value that was there before any clip was shown.
    Numbers first;

    bool FindNodeValue(Node& node, std::string_view name);
    void FindField(Node& node, std::string_view& names);
    void FindChannel(std::string_view letter);
    /// Returns the current value.
    Numbers Load() const;
    void Store(const Numbers& numbers);
    Node& GetNode() const;
};

} // namespace Zorvan
