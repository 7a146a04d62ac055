#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "game/items/cards/CommonConsume.h"
#include "game/items/descriptions/DescribeContext.h"

namespace Zorvan::Game {

class CultivateItemChunk;
class HeroItemWidgetStream;

/// The settings of a relic, which is a card that gives the player items to keep after the run. The relic evaluates its
/// list of drops `dropCount` times.
struct FPremiumConsumeData {
    /// The price in wisdom if `dropCount` is 1. The whole price is this value times `dropCount`.
    int wisdomPrice = 0;
    int dropCount = 1;

    int GetWisdomPriceTotal() const { return wisdomPrice * dropCount; }
    static void Describe(RecordBuilder<FPremiumConsumeData>& record);
};

/// An item that a relic can drop: a kind of weapon, armor or material. If itemClass is a WeaponCareerChunk or a
/// SuiteChunk, a random weapon of the career or a random piece of the suite drops.
struct FPremiumItemData {
    Ptr<CultivateItemChunk> itemClass;
    /// The amount of a material. Ignored for equipment.
    float rankOrAmount = 0;

    /// Returns the amount of a material as a whole number. A fraction of exactly 0.5 is rounded to the even number.
    int GetAmount() const { return RoundToInt(rankOrAmount); }
    static void Describe(RecordBuilder<FPremiumItemData>& record);
};

/// An item that can be picked at random. `prior` is its weight.
struct FPremiumItemPriority {
    FPremiumItemData item;
    float prior = 0;

    static void Describe(RecordBuilder<FPremiumItemPriority>& record);
};

/// One entry in a relic's list of drops. With the probability dropChance, one item drops. It is picked at random by
/// weight.
struct FPremiumDropData {
    std::vector<FPremiumItemPriority> randomItem;
    float dropChance = 1;

    static void Describe(RecordBuilder<FPremiumDropData>& record);
};

/// The consumable of a relic. The player pays for it with wisdom. The items that the relic drops are added directly to
/// the bags that the player keeps between runs.
class PremiumConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(PremiumConsumeLeaf, CommonConsumeLeaf)
public:
    const FPremiumConsumeData* defineData = nullptr;
    const std::vector<FPremiumDropData>* itemList = nullptr;

    bool CanPick(FProbe* probe = nullptr) override;
    void CostCurrency(FProbe* probe = nullptr) override;
    void Picked(FProbe* probe = nullptr) override;
    void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) override;
    /// Goes through itemList once. Each entry has a chance to add one random item to the player's bags.
    void DropPremium(FProbe* probe = nullptr);
    /// Shows the items that DropPremium has added to the player's bags, and saves the bags.
    void DropPremiumEnded(FProbe* probe = nullptr);

private:
    std::vector<Ref<FCultivateDescribeContext>> describeList;
};

/// Creates the consumable of a relic. A relic is a card that gives the player items to keep after the run.
class PremiumConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(PremiumConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FPremiumConsumeData premium;
    std::vector<FPremiumDropData> items;
};

} // namespace Zorvan::Game
