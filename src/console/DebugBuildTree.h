#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/content/Assets.h"

namespace Zorvan::Game::Console {

/// Lists of items that the chests offer in place of the hero's own, for trying out one build.
class DebugBuildTree : public Asset {
    ZORVAN_CLASS(DebugBuildTree, Asset)
public:
    /// Gives the inventory a tree for each list that is switched on. The roots are made below its node.
    void Fill(Earlier::HeroInventory& inventory) const;

private:
    using Sources = std::vector<Ptr<Earlier::ItemSource>>;

    std::string _name;
    Sources _user, _equip, _spell, _amulet, _element, _crystal, _stele, _plant, _rune, _elixir;
    bool useEquipTree = true, useSpellTree = true, useAmuletTree = true, useElementTree = true, useCrystalTree = true;
    bool useSteleTree = true, usePlantTree = true, useRuneTree = true, useElixirTree = true;
};

} // namespace Zorvan::Game::Console
