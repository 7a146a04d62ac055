#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/chests/LootAffix.h"

namespace Zorvan::Game {

class LootArenaLeaf;

/// The loot affixes that a prize consists of.
struct FRewardAffixData {
    std::vector<Ptr<LootAffixSourceAsset>> affixes;
    static void Describe(RecordBuilder<FRewardAffixData>& record);
};

/// The texts of a prize.
struct FRewardAffixDescription {
    /// `article` is shown at the gate before the fight. `annotation` is shown when the hero gets the prize.
    CultureText article, annotation;
    static void Describe(RecordBuilder<FRewardAffixDescription>& record);
};

/// The prize for an excellent fight.
class RewardAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(RewardAffixLeaf, LootAffixLeaf)
public:
    const FRewardAffixData* thisData = nullptr;
    const FRewardAffixDescription* descriptionData = nullptr;

    void Construct() override;
    /// Applies the affixes of the prize to the loot. If the first round of loot is already over, applies only a
    /// DualChestAffixLeaf.
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
    template<class T> bool Contains() const {
        return std::ranges::any_of(lootAffixList, [](LootAffixLeaf* affix) { return Cast<T>(affix) != nullptr; });
    }

private:
    std::vector<LootAffixLeaf*> lootAffixList;
};

/// A file that defines a prize for excellent fights, with its texts.
class RewardAffixSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(RewardAffixSourceAsset, AffixSourceAsset)
public:
    /// The name of the prize in saved games.
    std::string symbol;
    FRewardAffixData reward;
    FRewardAffixDescription description;

    void OnLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
