#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// What a map of references holds for a key; none when it has no such key.
template<class Map, class Key> typename Map::mapped_type FindOrNone(const Map& map, const Key& key) {
    const auto found = map.find(key);
    return found == map.end() ? typename Map::mapped_type{} : found->second;
}

} // namespace Zorvan::Game
