#pragma once

#include "game/dungeon/chests/ChestConsumeData.h"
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

/// The base of the sources of loot affixes that sell a service. Content says how often, and for how many stones.
template<class L> class ServiceAffixSource : public LootAffixSourceAsset {
public:
    FChestConsumeData consume;

    AffixLeaf* CreateAffix(SkillLeaf* asking, FProbe* probe) override {
        L* affix = asking->NewLeaf<L>();
        affix->consumeDataPointer = &consume;
        return affix;
    }
};

/// Lets the player replace the chests of a round more often.
class RegenAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(RegenAffixLeaf, LootAffixLeaf)
public:
    const FChestConsumeData* consumeDataPointer = nullptr;

    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Creates an affix with which the player can replace the chests of a round more often.
class RegenAffixSourceAsset : public ServiceAffixSource<RegenAffixLeaf> {
    ZORVAN_CLASS(RegenAffixSourceAsset, ServiceAffixSource<RegenAffixLeaf>)
};

/// Lets the player replace the cards of a chest more often.
class RerollAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(RerollAffixLeaf, LootAffixLeaf)
public:
    const FChestConsumeData* consumeDataPointer = nullptr;

    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Creates an affix with which the player can replace the cards of a chest more often.
class RerollAffixSourceAsset : public ServiceAffixSource<RerollAffixLeaf> {
    ZORVAN_CLASS(RerollAffixSourceAsset, ServiceAffixSource<RerollAffixLeaf>)
};

} // namespace Zorvan::Game
