#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// The base of the affixes that change an arena, and not a role or an item. Legion affixes make its fight harder, loot
/// affixes add to its loot.
class StageAffixLeaf : public AffixLeaf {
    ZORVAN_CLASS(StageAffixLeaf, AffixLeaf)
};

} // namespace Zorvan::Game
