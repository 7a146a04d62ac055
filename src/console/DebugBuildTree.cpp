/*
 * Turns the item lists of an asset into trees for a hero's inventory, where each tree is a new
 * node with an ItemSource that has one of the lists as its next nodes.
 */
#include "console/DebugBuildTree.h"

#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Console {

ZORVAN_DESCRIBE(DebugBuildTree) {
    ZORVAN_OPTIONAL(_name, _user, _equip, _spell, _amulet, _element, _crystal, _stele, _plant, _rune, _elixir);
    ZORVAN_OPTIONAL(useEquipTree, useSpellTree, useAmuletTree, useElementTree, useCrystalTree, useSteleTree);
    ZORVAN_OPTIONAL(usePlantTree, useRuneTree, useElixirTree);
}

// A list that is switched off leaves the inventory's tree as it was. An empty list that is
// switched on still replaces the tree, by a root without next nodes.
void DebugBuildTree::Fill(Earlier::HeroInventory& inventory) const {
    const auto makeTree = [&](const char* name, const Sources& sources) {
        auto& root = Node::Make(name, &inventory.GetNode()).Add<Earlier::ItemSource>();
        root.nextNodes = sources;
        return &root;
    };
    // The user list has no switch, so this tree is replaced on each call.
    inventory.userTree = makeTree("userTree", _user);
    if (useEquipTree) inventory.equipTree = makeTree("equipTree", _equip);
    if (useSpellTree) inventory.spellTree = makeTree("spellTree", _spell);
    if (useAmuletTree) inventory.amuletTree = makeTree("amuletTree", _amulet);
    if (useElementTree) inventory.elementTree = makeTree("elementTree", _element);
    if (useCrystalTree) inventory.crystalTree = makeTree("crystalTree", _crystal);
    if (useSteleTree) inventory.steleTree = makeTree("steleTree", _stele);
    if (usePlantTree) inventory.plantTree = makeTree("plantTree", _plant);
    if (useRuneTree) inventory.runeTree = makeTree("runeTree", _rune);
    if (useElixirTree) inventory.elixirTree = makeTree("elixirTree", _elixir);
}

} // namespace Zorvan::Game::Console
