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

/// A kind of goods in the shop, with its weight in a draw.
struct FChestClusterCategoryPriority {
    Ptr<ChestClusterCategoryAsset> category;
    float prior = 0;
    static void Describe(RecordBuilder<FChestClusterCategoryPriority>& record);
};

/// The price of a place in the shop, and the kinds of cards that it draws from.
struct FShopConsumeData {
    int stonePrice = 0;
    std::vector<FChestClusterCategoryPriority> randomShopCategory;
    static void Describe(RecordBuilder<FShopConsumeData>& record);
};

/// Sells one card of the run's shop for stones.
class ShopConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ShopConsumeLeaf, CommonConsumeLeaf)
public:
    ShopConsumeLeaf();
    ~ShopConsumeLeaf() override;
    /// Lets go of its card, which is ruined unless the hero has it.
    void Clear(FProbe* probe = nullptr) override;
    bool CanPick(FProbe* probe = nullptr) override;
    void CostCurrency(FProbe* probe = nullptr) override;
    void Picked(FProbe* probe = nullptr) override;
    std::string GetItemName(FProbe* probe = nullptr) override;
    void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) override;

    /// Draws the card that it sells, once. The probe is the content of its slot in the shop.
    CommonItemChunk* DropCard(FProbe* probe);
    EChestClusterCategory RandShopCategory() const;
    /// The supplement card, which stands in when a shelf is bare, is free.
    int GetStonePrice() const;
    CommonItemChunk* GetCardItem() const;
    bool IsSold() const;
    void SetDefine(const FShopConsumeData* value) { defineData = value; }

private:
    const FShopConsumeData* defineData = nullptr;
    Ref<FGeneratedCardContent> cardContent;

    /// The slot of the shop in which it is offered.
    FGeneratedCardContent* GetShopEntry() const;
};

/// Makes the consumable of a place in the shop.
class ShopConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(ShopConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FShopConsumeData consume;
};

} // namespace Zorvan::Game
