#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/chests/LootAffix.h"

namespace Zorvan::Game {

class LootArenaLeaf;

/// The loot affixes of which a prize consists.
struct FRewardAffixData {
    std::vector<Ptr<LootAffixSourceAsset>> affixes;
    static void Describe(RecordBuilder<FRewardAffixData>& record);
};

/// The texts of a prize.
struct FRewardAffixDescription {
    /// The promise on the gate, and the announcement when the loot begins.
    CultureText article, annotation;
    static void Describe(RecordBuilder<FRewardAffixDescription>& record);
};

/// The prize that an excellent fight wins.
class RewardAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(RewardAffixLeaf, LootAffixLeaf)
public:
    const FRewardAffixData* thisData = nullptr;
    const FRewardAffixDescription* descriptionData = nullptr;

    void Construct() override;
    /// Adds the prize to the loot. If the run is resumed in a later round, only a doubled round still counts.
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
    template<class T> bool Contains() const {
        return std::ranges::any_of(lootAffixList, [](LootAffixLeaf* affix) { return Cast<T>(affix) != nullptr; });
    }

private:
    std::vector<LootAffixLeaf*> lootAffixList;
};

/// A prize that a combat can promise, with its texts.
class RewardAffixSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(RewardAffixSourceAsset, AffixSourceAsset)
public:
    /// The name of the prize in a save.
    std::string symbol;
    FRewardAffixData reward;
    FRewardAffixDescription description;

    void OnLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
