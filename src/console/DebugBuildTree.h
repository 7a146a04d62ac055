#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/content/Assets.h"

namespace Zorvan::Game::Console {

/// Lists of items that chests offer instead of the hero's own items. Developers use them to test a certain combination.
class DebugBuildTree : public Asset {
    ZORVAN_CLASS(DebugBuildTree, Asset)
public:
    /// Creates an item tree in the inventory for each list whose switch, such as useEquipTree, is on. The trees are
    /// nodes below the inventory's node.
    void Fill(Earlier::HeroInventory& inventory) const;

private:
    using Sources = std::vector<Ptr<Earlier::ItemSource>>;

    std::string _name;
    Sources _user, _equip, _spell, _amulet, _element, _crystal, _stele, _plant, _rune, _elixir;
    bool useEquipTree = true, useSpellTree = true, useAmuletTree = true, useElementTree = true, useCrystalTree = true;
    bool useSteleTree = true, usePlantTree = true, useRuneTree = true, useElixirTree = true;
};

} // namespace Zorvan::Game::Console
