#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

/// How often a hero may drink the elixir on its node, and what may come of it besides.
class ElixirInfoSource : public SourceComponent {
    ZORVAN_CLASS(ElixirInfoSource, SourceComponent)
public:
    int maxCount = 0;

    /// Picks a side effect at random and spawns it below the elixir. Returns null when there is none to pick.
    Item* GenerateDebuff(Elixir& elixir);

private:
    std::vector<Ptr<ItemSource>> _debuffList; ///< One of these is left out while its buff is on the hero.
    std::vector<Ptr<ItemSource>> _harmList;
};

} // namespace Zorvan::Game::Earlier
