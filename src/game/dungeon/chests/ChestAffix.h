#pragma once

#include "game/dungeon/chests/LootAffix.h"

namespace Zorvan::Game {

/// Lets the first round of chests come twice.
class DualChestAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(DualChestAffixLeaf, LootAffixLeaf)
public:
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Creates an affix that doubles the first round.
class DualChestAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(DualChestAffixSourceAsset, LootAffixSourceAsset)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

/// Replaces the first round of chests by a major one, which has better cards.
class MajorChestAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(MajorChestAffixLeaf, LootAffixLeaf)
public:
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Creates an affix that makes the first round a major one.
class MajorChestAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(MajorChestAffixSourceAsset, LootAffixSourceAsset)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
