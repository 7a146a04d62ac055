#pragma once

#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/dungeon/chests/LootAffix.h"

namespace Zorvan::Game {

/// Base class for files with an affix that lets the player buy a service more often. Content sets the price, and the
/// number of additional purchases.
template<class L> class ServiceAffixSource : public LootAffixSourceAsset {
public:
    FChestConsumeData consume;

    AffixLeaf* CreateAffix(SkillLeaf* asking, FProbe* probe) override {
        L* affix = asking->NewLeaf<L>();
        affix->consumeDataPointer = &consume;
        return affix;
    }
};

/// An affix with which the player can replace the chests of a round more often.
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

/// An affix with which the player can replace the cards of a chest more often.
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
