#pragma once

#include <map>
#include <vector>

#include "tree/base/Chunk.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

/// Numbers as saves and counters need them.
class DigitScriptLibrary {
public:
    /// Thousandths; a half goes to the even neighbour.
    static int FloatToFixed(float value);
    static float FixedToFloat(int value) { return static_cast<float>(value) * 0.001f; }
    /// The remainder, never negative for a positive divisor.
    static int Modulo(int a, int b);
};

/// Questions about a chunk that may be none.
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

/// Turns such lists into maps.
class SerializableDictionaryLibrary {
public:
    /// A key that is listed twice keeps its last value.
    template<class Dictionary, class Key, class Value>
    static void Init(Dictionary& dictionary, const std::vector<SerializablePair<Key, Value>>& pairs) {
        for (const auto& pair : pairs) dictionary[pair.key] = pair.value;
    }
};

} // namespace Zorvan::Game
