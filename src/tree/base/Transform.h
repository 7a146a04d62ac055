#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace Zorvan::Game {

/// A position, a rotation and a scale, for example of the point where a shot begins.
struct FTransform {
    Vec3 position = Vec3(0);
    Quat rotation = Quat(1, 0, 0, 0);
    Vec3 scale = Vec3(1);

    FTransform() = default;
    explicit FTransform(Vec3 position) : position(position) {}
    FTransform(const Quat& rotation, Vec3 position, Vec3 scale = Vec3(1))
        : position(position), rotation(rotation), scale(scale) {}
    /// Copies the world position, rotation and scale of a node.
    explicit FTransform(const Node& node)
        : position(node.GetPosition()), rotation(node.GetRotation()), scale(node.GetWorldScale()) {}

    Vec3 TransformVector(Vec3 v) const { return rotation * v; }
    /// Converts a point from this transform's space to world space. The scale is not applied.
    Vec3 TransformPosition(Vec3 v) const { return rotation * v + position; }
    Quat TransformRotation(const Quat& q) const { return rotation * q; }
    static const FTransform& GetIdentity() {
        static const FTransform identity;
        return identity;
    }
};

/// Returns the transform of a node, relative to its parent or to the world. For a component, returns the transform of
/// its node.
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

/// Combines two transforms.
class TransformScriptLibrary {
public:
    /// Converts `local`, which is relative to `parent`, to world space. The parent's scale does not affect the
    /// position. The result has the scale of the parent.
    static FTransform Multiply(const FTransform& parent, const FTransform& local) {
        return FTransform(parent.rotation * local.rotation, parent.TransformPosition(local.position), parent.scale);
    }
};

} // namespace Zorvan::Game
