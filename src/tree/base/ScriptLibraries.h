#pragma once

#include <map>
#include <vector>

#include "tree/base/Chunk.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

/// Places of nodes, seen from their parent or from the world. A component stands for its node.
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

/// Numbers as saves and counters need them.
class DigitScriptLibrary {
public:
    /// Thousandths; a half goes to the even neighbour.
    static int FloatToFixed(float value);
    static float FixedToFloat(int value) { return static_cast<float>(value) * 0.001f; }
    /// The remainder, never negative for a positive divisor.
    static int Modulo(int a, int b);
};

class TransformScriptLibrary {
public:
    /// A place seen from a parent, in the world. The parent's scale does not stretch the way, and is the result's
    /// scale.
    static FTransform Multiply(const FTransform& parent, const FTransform& local) {
        return FTransform(parent.rotation * local.rotation, parent.TransformPosition(local.position), parent.scale);
    }
};

class ObjectScriptLibrary {
public:
    static bool IsValid(const Chunk* ability) { return IsLive(ability); }
    /// The template of a chunk, when it is of that class.
    template<class T> static T* GetClass(const Chunk* chunk) {
        return chunk ? Cast<T>(chunk->GetObjectClass()) : nullptr;
    }
};

/// A key with its value, as content lists them.
template<class Key, class Value> struct SerializablePair {
    Key key{};
    Value value{};
    static void Describe(RecordBuilder<SerializablePair>& record) {
        record.Field("key", &SerializablePair::key).Field("value", &SerializablePair::value);
    }
};

class SerializableDictionaryLibrary {
public:
    /// A key that is listed twice keeps its last value.
    template<class Dictionary, class Key, class Value>
    static void Init(Dictionary& dictionary, const std::vector<SerializablePair<Key, Value>>& pairs) {
        for (const auto& pair : pairs) dictionary[pair.key] = pair.value;
    }
};

} // namespace Zorvan::Game
