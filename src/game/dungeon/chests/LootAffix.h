#pragma once

#include "game/dungeon/legions/StageAffix.h"

namespace Zorvan::Game {

class LootArenaLeaf;

/// Base class for affixes that improve the loot of an arena. The prize for an excellent fight consists of such affixes.
class LootAffixLeaf : public StageAffixLeaf {
    ZORVAN_CLASS(LootAffixLeaf, StageAffixLeaf)
public:
    virtual void Affect(LootArenaLeaf* arena, FProbe* probe) {}
};

/// Base class for files that create loot affixes.
class LootAffixSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(LootAffixSourceAsset, AffixSourceAsset)
};

} // namespace Zorvan::Game
