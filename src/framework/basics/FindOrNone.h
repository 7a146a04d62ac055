#pragma once

namespace Zorvan::Runtime {

/// Returns the pointer that a map contains for a key, or null if the map does not contain the key.
template<class Map, class Key> typename Map::mapped_type FindOrNone(const Map& map, const Key& key) {
    const auto found = map.find(key);
    return found == map.end() ? typename Map::mapped_type{} : found->second;
}

} // namespace Zorvan::Runtime
