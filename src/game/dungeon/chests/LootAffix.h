#pragma once

#include "game/dungeon/legions/StageAffix.h"

namespace Zorvan::Game {

class LootArenaLeaf;

/// Adds to the loot of an arena. The prize of an excellent fight consists of such affixes.
class LootAffixLeaf : public StageAffixLeaf {
    ZORVAN_CLASS(LootAffixLeaf, StageAffixLeaf)
public:
    virtual void Affect(LootArenaLeaf* arena, FProbe* probe) {}
};

/// The base of the sources of loot affixes.
class LootAffixSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(LootAffixSourceAsset, AffixSourceAsset)
};

} // namespace Zorvan::Game
