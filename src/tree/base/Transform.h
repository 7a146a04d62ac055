#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace Zorvan::Game {

/// A place in the world, such as the one where a shot begins: where it is, how it is turned and how large it is.
struct FTransform {
    Vec3 position = Vec3(0);
    Quat rotation = Quat(1, 0, 0, 0);
    Vec3 scale = Vec3(1);

    FTransform() = default;
    explicit FTransform(Vec3 position) : position(position) {}
    FTransform(const Quat& rotation, Vec3 position, Vec3 scale = Vec3(1))
        : position(position), rotation(rotation), scale(scale) {}
    /// Takes the place of a node in the world.
    explicit FTransform(const Node& node)
        : position(node.GetPosition()), rotation(node.GetRotation()), scale(node.GetWorldScale()) {}

    Vec3 TransformVector(Vec3 v) const { return rotation * v; }
    /// Turns a point seen from here into one of the world, without applying the scale.
    Vec3 TransformPosition(Vec3 v) const { return rotation * v + position; }
    Quat TransformRotation(const Quat& q) const { return rotation * q; }
    static const FTransform& GetIdentity() {
        static const FTransform identity;
        return identity;
    }
};

/// Returns the places of nodes, seen from their parent or from the world. A component stands for its node.
class FTransformFunction {
public:
    static FTransform GetLocalTransform(const Node& node) {
        return FTransform(node.GetLocalRotation(), node.GetLocalPosition(), node.GetLocalScale());
    }
    static FTransform GetRelativeTransform(const Node& node) { return GetLocalTransform(node); }
    static FTransform GetWorldTransform(const Node& node) { return FTransform(node); }
    static FTransform GetComponentTransform(const Node& node) { return FTransform(node); }
    static FTransform GetLocalTransform(const Component& component) { return GetLocalTransform(component.GetNode()); }
    static FTransform GetRelativeTransform(const Component& component) {
        return GetLocalTransform(component.GetNode());
    }
    static FTransform GetWorldTransform(const Component& component) { return FTransform(component.GetNode()); }
    static FTransform GetComponentTransform(const Component& component) { return FTransform(component.GetNode()); }
};

/// Combines places.
class TransformScriptLibrary {
public:
    /// Returns where in the world a place lies that is seen from a parent. The parent's scale does not stretch the
    /// distance, and becomes the scale of the result.
    static FTransform Multiply(const FTransform& parent, const FTransform& local) {
        return FTransform(parent.rotation * local.rotation, parent.TransformPosition(local.position), parent.scale);
    }
};

} // namespace Zorvan::Game
