/*
 * Sells one card for stones through a consumable leaf. DropCard draws a category by weight and has
 * the shop generate the card, and the leaf then keeps that content for the name, the price and the
 * checks before a purchase. CanPick has to succeed before CostCurrency and Picked, which use the
 * inventory and the content directly. The sold flag lives in the leaf's content and in the shop's
 * entry, and Picked sets both.
 */
#include "game/items/cards/ShopConsume.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/cards/CardShop.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/cards/GeneratedCard.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/PickCostType.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/player/HeroInventory.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FChestClusterCategoryPriority, category, prior);
ZORVAN_RECORD(FShopConsumeData, stonePrice, randomShopCategory);
ZORVAN_DESCRIBE(ShopConsumeSourceBranch) {
    ZORVAN_OPTIONAL(consume);
    type.Main("consume");
}

ShopConsumeLeaf::ShopConsumeLeaf() = default;
ShopConsumeLeaf::~ShopConsumeLeaf() = default;

void ShopConsumeLeaf::Clear(FProbe* probe) {
    // The member is already null when Ruin runs, so a second Clear finds nothing left to ruin.
    const Ref<FGeneratedCardContent> content = std::exchange(cardContent, nullptr);
    if (content && content->isNew && !content->isSold && content->cardItem) content->cardItem->Ruin(probe);
    CommonConsumeLeaf::Clear(probe);
}

CommonItemChunk* ShopConsumeLeaf::DropCard(FProbe* probe) {
    // Later calls skip the draw and return the same card. Without a director and without earlier
    // content the result is null.
    if (const CardDirectorLeaf* director = CardDirectorLeaf::Get(); director && !cardContent)
        cardContent = director->GetShop()->GenerateCard(RandShopCategory(), probe);
    return GetCardItem();
}

EChestClusterCategory ShopConsumeLeaf::RandShopCategory() const {
    // With priorities 1 and 3, the second category comes up three times as often as the first.
    const FChestClusterCategoryPriority drawn = CollectionExtention::RandomElement(
        defineData->randomShopCategory, std::mem_fn(&FChestClusterCategoryPriority::prior));
    return drawn.category ? drawn.category->category : EChestClusterCategory::None;
}

int ShopConsumeLeaf::GetStonePrice() const {
    const CommonItemChunk* goods = GetCardItem();
    // The match is made on the card's source, so a substitute costs 0 and can be picked even with
    // no stones.
    const bool isSupplement = goods && goods->GetCommonItemSource() == CardTableAsset::Get()->supplementClass;
    return isSupplement ? 0 : defineData->stonePrice;
}

bool ShopConsumeLeaf::CanPick(FProbe*) {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    // Owning exactly the price is enough: 50 stones buy a card that costs 50.
    return inventory && cardContent && !cardContent->isSold && inventory->craftBagLeaf->GetStone() >= GetStonePrice();
}

void ShopConsumeLeaf::CostCurrency(FProbe* probe) {
    HeroInventoryLeaf::Get()->craftBagLeaf->AddStone(-GetStonePrice(), probe);
}

void ShopConsumeLeaf::Picked(FProbe* probe) {
    // Keeps the content alive. When the last card is sold, the shop creates new offers, which clears this leaf.
    const Ref<FGeneratedCardContent> content = cardContent;
    // Both flags are set before the shop is told. Clear ruins a new card that is not marked as
    // sold, so the hero would otherwise lose the card just bought.
    content->isSold = true;
    // This needs cardContent for its index, so it cannot move below the shop's Picked, which may
    // clear the leaf. IsSold reads this entry.
    if (FGeneratedCardContent* entry = GetShopEntry()) entry->isSold = true;
    CardDirectorLeaf::Get()->GetShop()->Picked(content, probe);
}

std::string ShopConsumeLeaf::GetItemName(FProbe* probe) {
    const CardLeaf* card = GetCardItem() ? GetCardItem()->GetCard() : nullptr;
    return card ? card->GetItemName(probe) : std::string();
}

void ShopConsumeLeaf::DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe) {
    widgetStream->cardCostType = EPickCostType::Stone;
    widgetStream->pickPriceValue = static_cast<float>(GetStonePrice());
    widgetStream->canPick = CanPick(probe);
    widgetStream->soldFlag = IsSold();
}

CommonItemChunk* ShopConsumeLeaf::GetCardItem() const { return cardContent ? cardContent->cardItem.Get() : nullptr; }
bool ShopConsumeLeaf::IsSold() const { return GetShopEntry() && GetShopEntry()->isSold; }

FGeneratedCardContent* ShopConsumeLeaf::GetShopEntry() const {
    const CardDirectorLeaf* director = CardDirectorLeaf::Get();
    return director && cardContent ? director->GetShop()->GetShopCardGroup().Get(cardContent->index) : nullptr;
}

ConsumeLeaf* ShopConsumeSourceBranch::CreateConsume(SkillLeaf* skill, FProbe*) {
    auto* leaf = NewFor<ShopConsumeLeaf>(skill);
    // The leaf points into this branch instead of copying the data, so the branch has to outlive
    // it. The pointer is set before Construct so that it is available there.
    leaf->defineData = &consume;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
