#pragma once

#include <functional>

#include "earlier/Forward.h"
#include "game/items/descriptions/PropertyText.h"

namespace Zorvan::Game::Earlier {

/// Calls onLine for each line of an item's description. If the item describes its next level, too, calls onLevelUp
/// before the lines of that level.
void ForEachItemLine(Item& item, const std::function<void(const PropertyText&)>& onLine,
                     const std::function<void()>& onLevelUp);

/// Returns the title of an item. If the title is empty, returns the name of the item's node.
std::string GetShownTitle(const Item& item);

} // namespace Zorvan::Game::Earlier
