#pragma once

#include <algorithm>

namespace Zorvan::Game {

/// Removes the first occurrence of an entry from a list, if there is one.
template<class List, class Entry> void RemoveFirst(List& list, const Entry& entry) {
    const auto found = std::find(list.begin(), list.end(), entry);
    if (found != list.end()) list.erase(found);
}

} // namespace Zorvan::Game
