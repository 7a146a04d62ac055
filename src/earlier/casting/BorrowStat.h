#pragma once

#include <string_view>

#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

/// Makes "stat" refer to the table's stat with the given key. Changes nothing if the table is null or has no stat of
/// this type under the key.
template<class Stat> void BorrowStat(const PropertyHandler* table, std::string_view key, Ref<Stat>& stat) {
    if (Stat* found = table ? Cast<Stat>(table->GetItem(key)) : nullptr) stat = found;
}

} // namespace Zorvan::Game::Earlier
