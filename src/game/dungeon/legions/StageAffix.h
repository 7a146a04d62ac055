#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// Base class for affixes that change an arena instead of a role or an item. Legion affixes make its fight harder, and
/// loot affixes improve its loot.
class StageAffixLeaf : public AffixLeaf {
    ZORVAN_CLASS(StageAffixLeaf, AffixLeaf)
};

} // namespace Zorvan::Game
