#pragma once

#include <algorithm>

namespace Zorvan::Game {

/// Takes an entry out of a list where it stands first; one that is not there is ignored.
template<class List, class Entry> void RemoveFirst(List& list, const Entry& entry) {
    const auto found = std::find(list.begin(), list.end(), entry);
    if (found != list.end()) list.erase(found);
}

} // namespace Zorvan::Game
