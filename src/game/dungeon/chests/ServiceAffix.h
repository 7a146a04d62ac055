#pragma once

#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/dungeon/chests/LootAffix.h"

namespace Zorvan::Game {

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
