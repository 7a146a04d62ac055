#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// A modifier of an arena, not of a role or an item: legion affixes make its fight harder, loot affixes its loot
/// richer.
class StageAffixLeaf : public AffixLeaf {
    ZORVAN_CLASS(StageAffixLeaf, AffixLeaf)
};

} // namespace Zorvan::Game
