#pragma once

#include <array>
#include <cstdint>
#include <string_view>

#include "engine/core/Object.h"

namespace Zorvan {

class Curve;
class Field;
class Node;

/// A number of a node or a component that clips change, with what it was before any clip.
class AnimatedValue {
public:
    /// Paths lead from a node down and end at its "position", "rotation", "scale" or "active", or at a field of a
    /// component, with or without the component's class: "Board/position.y", "Board/Image.color.a", "alpha". Without a
    /// letter at the end all numbers of a vector change together; a rotation is then about z. Throws an error that says
    /// what is missing.
    AnimatedValue(Node& root, std::string_view path);

    bool operator==(const AnimatedValue& other) const {
        return owner == other.owner && field == other.field && kind == other.kind && channel == other.channel;
    }

    /// Writes what the curve says for a time. What was written last is written again only when forced.
    void Follow(const Curve& curve, float time, bool isForced);
    /// Gives back the value from before.
    void Restore();

private:
    enum class Kind : std::uint8_t { Position, Rotation, Scale, Active, Switch, Integer, Numbers };
    using Numbers = std::array<float, 4>;

    Ptr<Object> owner;
    const Field* field = nullptr;
    Kind kind = Kind::Numbers;
    /// How many numbers there are, and which of them changes, or -1 for all.
    std::int8_t count = 1, channel = -1;
    float written = 0;
    Numbers first;

    bool FindNodeValue(Node& node, std::string_view name);
    void FindField(Node& node, std::string_view& names);
    void FindChannel(std::string_view letter);
    /// All numbers of the value as they are now.
    Numbers Load() const;
    void Store(const Numbers& numbers);
    Node& GetNode() const;
};

} // namespace Zorvan
