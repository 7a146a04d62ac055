#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// One entry of a dictionary that content writes as a list.
template<class Key, class Value> struct SerializablePair {
    Key key{};
    Value value{};
    static void Describe(RecordBuilder<SerializablePair>& record) {
        record.Field("key", &SerializablePair::key).Field("value", &SerializablePair::value);
    }
};

/// Converts lists of pairs from content files to dictionaries.
class SerializableDictionaryLibrary {
public:
    /// Adds all pairs to `dictionary`. If a key is listed twice, its last value is kept.
    template<class Dictionary, class Key, class Value>
    static void Init(Dictionary& dictionary, const std::vector<SerializablePair<Key, Value>>& pairs) {
        for (const auto& pair : pairs) dictionary[pair.key] = pair.value;
    }
};

} // namespace Zorvan::Game
