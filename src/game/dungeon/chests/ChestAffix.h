#pragma once

#include "game/dungeon/chests/LootAffix.h"

namespace Zorvan::Game {

/// An affix that makes the first round of chests appear twice.
class DualChestAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(DualChestAffixLeaf, LootAffixLeaf)
public:
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Creates an affix that makes the first round of chests appear twice.
class DualChestAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(DualChestAffixSourceAsset, LootAffixSourceAsset)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

/// An affix that replaces the first round of chests by a major round, which has better cards.
class MajorChestAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(MajorChestAffixLeaf, LootAffixLeaf)
public:
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Creates an affix that replaces the first round of chests by a major round, which has better cards.
class MajorChestAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(MajorChestAffixSourceAsset, LootAffixSourceAsset)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
