#pragma once

#include "engine/scene/Node.h"

namespace Zorvan::Game {

/// A place in the world: where, how turned, how large.
struct FTransform {
    Vec3 position = Vec3(0);
    Quat rotation = Quat(1, 0, 0, 0);
    Vec3 scale = Vec3(1);

    FTransform() = default;
    explicit FTransform(Vec3 position) : position(position) {}
    FTransform(const Quat& rotation, Vec3 position, Vec3 scale = Vec3(1))
        : position(position), rotation(rotation), scale(scale) {}
    /// Where a node stands in the world.
    explicit FTransform(const Node& node)
        : position(node.GetPosition()), rotation(node.GetRotation()), scale(node.GetWorldScale()) {}

    Vec3 TransformVector(Vec3 v) const { return rotation * v; }
    /// The scale is not applied.
    Vec3 TransformPosition(Vec3 v) const { return rotation * v + position; }
    Quat TransformRotation(const Quat& q) const { return rotation * q; }
    static const FTransform& GetIdentity() {
        static const FTransform identity;
        return identity;
    }
};

} // namespace Zorvan::Game
