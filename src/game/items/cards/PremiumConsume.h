#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "game/items/cards/CommonConsume.h"
#include "game/items/descriptions/DescribeContext.h"

namespace Zorvan::Game {

class CultivateItemChunk;
class HeroItemWidgetStream;

/// The price of a relic, and how many times its drop list is gone through.
struct FPremiumConsumeData {
    /// The wisdom that one round of drops costs.
    int wisdomPrice = 0;
    int dropCount = 1;

    int GetWisdomPriceTotal() const { return wisdomPrice * dropCount; }
    static void Describe(RecordBuilder<FPremiumConsumeData>& record);
};

/// What a relic can drop: a class of weapons, armor or materials. A career or a suite stands for any one of its pieces.
struct FPremiumItemData {
    Ptr<CultivateItemChunk> itemClass;
    /// How many of a material drop. Equipment ignores it.
    float rankOrAmount = 0;

    /// Returns the amount of a material, rounded to a whole number; a half goes to the even neighbour.
    int GetAmount() const { return RoundToInt(rankOrAmount); }
    static void Describe(RecordBuilder<FPremiumItemData>& record);
};

/// An item that may be picked at random, and its weight.
struct FPremiumItemPriority {
    FPremiumItemData item;
    float prior = 0;

    static void Describe(RecordBuilder<FPremiumItemPriority>& record);
};

/// One line of a relic's drop list: it drops with the given chance, from 0 to 1, and then one of its items is picked at
/// random by weight.
struct FPremiumDropData {
    std::vector<FPremiumItemPriority> randomItem;
    float dropChance = 1;

    static void Describe(RecordBuilder<FPremiumDropData>& record);
};

/// The consumable of a relic. It costs wisdom, and what it drops goes straight into the bags that the player keeps at
/// home.
class PremiumConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(PremiumConsumeLeaf, CommonConsumeLeaf)
public:
    const FPremiumConsumeData* defineData = nullptr;
    const std::vector<FPremiumDropData>* itemList = nullptr;

    bool CanPick(FProbe* probe = nullptr) override;
    void CostCurrency(FProbe* probe = nullptr) override;
    void Picked(FProbe* probe = nullptr) override;
    void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) override;
    /// Goes through the drop list once.
    void DropPremium(FProbe* probe = nullptr);
    /// Shows all that has dropped, and saves the bags.
    void DropPremiumEnded(FProbe* probe = nullptr);

private:
    std::vector<Ref<FCultivateDescribeContext>> describeList;
};

/// The source of a relic's consumable.
class PremiumConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(PremiumConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FPremiumConsumeData premium;
    std::vector<FPremiumDropData> items;
};

} // namespace Zorvan::Game
