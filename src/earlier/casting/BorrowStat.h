#pragma once

#include <string_view>

#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

/// Replaces a stat by the one that a table holds under the key, if that is of the same kind. The table may be null.
template<class Stat> void BorrowStat(const PropertyHandler* table, std::string_view key, Ref<Stat>& stat) {
    if (Stat* found = table ? Cast<Stat>(table->GetItem(key)) : nullptr) stat = found;
}

} // namespace Zorvan::Game::Earlier
