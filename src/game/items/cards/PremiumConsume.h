#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "game/items/cards/CommonConsume.h"
#include "game/items/descriptions/DescribeContext.h"

namespace Zorvan::Game {

class CultivateItemChunk;
class HeroItemWidgetStream;

/// How often a relic drops, and for how much wisdom.
struct FPremiumConsumeData {
    float GetWisdomPrice() const { return static_cast<float>(wisdomPrice); }
    int GetWisdomPriceTotal() const { return wisdomPrice * dropCount; }

    /// For each drop.
    int wisdomPrice = 0;
    int dropCount = 1;
    static void Describe(RecordBuilder<FPremiumConsumeData>& record);
};

/// A weapon, a career's weapons, a piece of armor, a suite or a material.
struct FPremiumItemData {
    /// Counts for materials only. A half goes to the even neighbour.
    int GetAmount() const { return RoundToInt(rankOrAmount); }

    Ptr<CultivateItemChunk> itemClass;
    float rankOrAmount = 0;
    static void Describe(RecordBuilder<FPremiumItemData>& record);
};

/// An item with its weight in a draw.
struct FPremiumItemPriority {
    FPremiumItemData item;
    float prior = 0;
    static void Describe(RecordBuilder<FPremiumItemPriority>& record);
};

/// One item, drawn by weight, that drops with a chance from 0 to 1.
struct FPremiumDropData {
    std::vector<FPremiumItemPriority> randomItem;
    float dropChance = 1;
    static void Describe(RecordBuilder<FPremiumDropData>& record);
};

/// Spends wisdom on drops that last: they go straight into the bags at home.
class PremiumConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(PremiumConsumeLeaf, CommonConsumeLeaf)
public:
    bool CanPick(FProbe* probe = nullptr) override;
    void CostCurrency(FProbe* probe = nullptr) override;
    void Picked(FProbe* probe = nullptr) override;
    void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) override;
    /// Goes through its drops once.
    void DropPremium(FProbe* probe = nullptr);
    /// Shows what has dropped, and saves it.
    void DropPremiumEnded(FProbe* probe = nullptr);
    void SetDefine(const FPremiumConsumeData* value) { defineData = value; }
    const std::vector<FPremiumDropData>* itemList = nullptr;

private:
    const FPremiumConsumeData* defineData = nullptr;
    std::vector<Ref<FCultivateDescribeContext>> describeList;
};

/// Makes the consumable of a relic.
class PremiumConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(PremiumConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FPremiumConsumeData premium;
    std::vector<FPremiumDropData> items;
};

} // namespace Zorvan::Game
