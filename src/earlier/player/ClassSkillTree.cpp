/*
 * Tells whether the player holds a hero class: one of its roles must have a promo of 1 or more.
 * Null roles are skipped, and an empty list gives false.
 */
#include "earlier/player/ClassSkillTree.h"

#include <algorithm>

#include "earlier/items/ItemSource.h"
#include "earlier/player/Role.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ClassSkillTree, powerAffixType, equipTree, spellTree, amuletTree, elementTree, crystalTree, steleTree,
              plantTree, elixirTree, runeTree, stoneTree, vesselTree, enterTree);

bool ClassSkillTree::HasValidRole() const {
    return std::ranges::any_of(roles, [](const Role* role) { return role && role->promo >= 1; });
}

} // namespace Zorvan::Game::Earlier
