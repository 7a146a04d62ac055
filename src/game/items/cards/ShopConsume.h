#pragma once

#include <string>
#include <vector>

#include "engine/core/Values.h"
#include "game/items/cards/CommonConsume.h"

namespace Zorvan::Game {

class ChestClusterCategoryAsset;
class CommonItemChunk;
class FGeneratedCardContent;
class HeroItemWidgetStream;

enum class EChestClusterCategory;

/// A kind of cards that a place in the shop may sell, and its weight when one is picked at random.
struct FChestClusterCategoryPriority {
    Ptr<ChestClusterCategoryAsset> category;
    float prior = 0;

    static void Describe(RecordBuilder<FChestClusterCategoryPriority>& record);
};

/// The price of a place in the shop, in stones, and the kinds of cards that it may sell.
struct FShopConsumeData {
    int stonePrice = 0;
    std::vector<FChestClusterCategoryPriority> randomShopCategory;

    static void Describe(RecordBuilder<FShopConsumeData>& record);
};

/// The consumable of a place in the shop. Mounting it pays the price and gives the hero the card that is sold there.
class ShopConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ShopConsumeLeaf, CommonConsumeLeaf)
public:
    const FShopConsumeData* defineData = nullptr;

    ShopConsumeLeaf();
    ~ShopConsumeLeaf() override;
    /// Lets go of the card that is sold here. It is destroyed unless the hero has bought it.
    void Clear(FProbe* probe = nullptr) override;
    bool CanPick(FProbe* probe = nullptr) override;
    void CostCurrency(FProbe* probe = nullptr) override;
    void Picked(FProbe* probe = nullptr) override;
    std::string GetItemName(FProbe* probe = nullptr) override;
    void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) override;

    /// Picks the card to sell at random the first time, and returns it. The probe is the record of this place in the
    /// shop.
    CommonItemChunk* DropCard(FProbe* probe);
    /// Picks the kind of card to sell at random.
    EChestClusterCategory RandShopCategory() const;
    /// Returns the price in stones. The card that fills a place when the shop has run out of cards is free.
    int GetStonePrice() const;
    CommonItemChunk* GetCardItem() const;
    bool IsSold() const;

private:
    Ref<FGeneratedCardContent> cardContent;

    /// Returns the record of this place in the shop. Null before a card was picked.
    FGeneratedCardContent* GetShopEntry() const;
};

/// The source of the consumable that sells a card.
class ShopConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(ShopConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FShopConsumeData consume;
};

} // namespace Zorvan::Game
