#pragma once

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

enum class ElementType;

/// Has one ItemSource for each kind of chest. At the beginning of a run, a chest offers the nextNodes of its
/// ItemSource. Each ItemSource may be null.
struct ItemTrees {
    Ptr<ItemSource> equipTree, spellTree, amuletTree, elementTree, crystalTree, steleTree, plantTree, elixirTree;
    Ptr<ItemSource> runeTree, stoneTree, vesselTree; ///< Content may set vesselTree, but nothing uses it.
};

} // namespace Zorvan::Game::Earlier
