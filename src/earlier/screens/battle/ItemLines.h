#pragma once

#include <functional>

#include "earlier/Forward.h"
#include "game/items/descriptions/PropertyText.h"

namespace Zorvan::Game::Earlier {

/// Describes an item anew, and hands on its lines in their order, and the marks between those of two levels.
void ForEachItemLine(Item& item, const std::function<void(const PropertyText&)>& onLine,
                     const std::function<void()>& onLevelUp);

/// Returns the item's title, or the name of its node when it has none.
std::string GetShownTitle(const Item& item);

} // namespace Zorvan::Game::Earlier
