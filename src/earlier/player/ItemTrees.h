#pragma once

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

enum class ElementType;

/// For each kind of chest, the source whose next nodes it offers at the beginning of a run. Any may be null.
struct ItemTrees {
    Ptr<ItemSource> equipTree, spellTree, amuletTree, elementTree, crystalTree, steleTree, plantTree, elixirTree;
    Ptr<ItemSource> runeTree, stoneTree, vesselTree;
};

} // namespace Zorvan::Game::Earlier
