#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

/// Limits how often a hero may drink the elixir on this node, and lists its possible side effects.
class ElixirInfoSource : public SourceComponent {
    ZORVAN_CLASS(ElixirInfoSource, SourceComponent)
public:
    int maxCount = 0; ///< How often a hero may drink the elixir in one run.

    /// Picks one of the elixir's side effects at random and creates its item on the elixir's node. Returns null if the
    /// elixir has no side effects.
    Item* GenerateDebuff(Elixir& elixir);

private:
    /// Side effects that are debuffs. GenerateDebuff skips those that the hero already has.
    std::vector<Ptr<ItemSource>> _debuffList;
    /// Side effects that GenerateDebuff may pick even if the hero has had them before.
    std::vector<Ptr<ItemSource>> _harmList;
};

} // namespace Zorvan::Game::Earlier
