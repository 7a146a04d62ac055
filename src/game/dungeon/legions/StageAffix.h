#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// Base class for affixes that change an arena instead of a role or an item. Legion affixes make the fight in the arena
/// harder. Loot affixes improve the loot there.
class StageAffixLeaf : public AffixLeaf {
    ZORVAN_CLASS(StageAffixLeaf, AffixLeaf)
};

} // namespace Zorvan::Game
