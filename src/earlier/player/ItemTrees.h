#pragma once

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

enum class ElementType;

/// Holds one source for each kind of chest. The nextNodes of that source are the items that the chest can offer at the
/// beginning of a run. Each source may be null.
struct ItemTrees {
    Ptr<ItemSource> equipTree, spellTree, amuletTree, elementTree, crystalTree, steleTree, plantTree, elixirTree;
    Ptr<ItemSource> runeTree, stoneTree, vesselTree; ///< Content may set vesselTree, but nothing uses it.
};

} // namespace Zorvan::Game::Earlier
