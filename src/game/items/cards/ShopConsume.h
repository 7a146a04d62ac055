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

/// A category of cards that a slot of the shop can sell. `prior` is its weight in the random choice.
struct FChestClusterCategoryPriority {
    Ptr<ChestClusterCategoryAsset> category;
    float prior = 0;

    static void Describe(RecordBuilder<FChestClusterCategoryPriority>& record);
};

/// One slot of the shop: its price in stones, and the categories of cards that it can sell.
struct FShopConsumeData {
    int stonePrice = 0;
    std::vector<FChestClusterCategoryPriority> randomShopCategory;

    static void Describe(RecordBuilder<FShopConsumeData>& record);
};

/// The consumable of a card that represents a slot in the shop. When the card is mounted, the player pays the price and
/// the hero gets the card that is sold in this slot.
class ShopConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ShopConsumeLeaf, CommonConsumeLeaf)
public:
    const FShopConsumeData* defineData = nullptr;

    ShopConsumeLeaf();
    ~ShopConsumeLeaf() override;
    /// Releases the card that is sold in this slot. Destroys the card if it was created for the shop and was not
    /// bought.
    void Clear(FProbe* probe = nullptr) override;
    bool CanPick(FProbe* probe = nullptr) override;
    void CostCurrency(FProbe* probe = nullptr) override;
    void Picked(FProbe* probe = nullptr) override;
    std::string GetItemName(FProbe* probe = nullptr) override;
    void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) override;

    /// Returns the card that this slot sells. The first call picks it at random. `probe` contains the shop's record of
    /// this slot.
    CommonItemChunk* DropCard(FProbe* probe);
    /// Returns a random category of cards for this slot.
    EChestClusterCategory RandShopCategory() const;
    /// Returns the price in stones. Returns 0 for the substitute card that is offered if the shop has no other cards
    /// left.
    int GetStonePrice() const;
    CommonItemChunk* GetCardItem() const;
    bool IsSold() const;

private:
    Ref<FGeneratedCardContent> cardContent;

    /// Returns the shop's record of this slot. Null until DropCard has picked a card for the slot.
    FGeneratedCardContent* GetShopEntry() const;
};

/// Creates a ShopConsumeLeaf for a card that represents a slot in the shop.
class ShopConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(ShopConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FShopConsumeData consume;
};

} // namespace Zorvan::Game
