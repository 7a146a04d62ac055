/*
 * Sells cards from clusters that are bound to shop categories. Generate keeps an offer until it is
 * sold out or rerolled, and generatedClusterList remembers which clusters the current offer has
 * used, so that they are not drawn twice. Picked hands a purchase to the director and then either
 * asks for a new offer or shows what is left.
 */
#include "game/dungeon/cards/CardShop.h"

#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/cards/Card.h"

namespace Zorvan::Game {

// Call this before Construct, which passes the object set here on to shopProbeContext.
void CardShopLeaf::SetDirector(CardDirectorLeaf* value) {
    thisDirector = value;
    SetObject(value->GetObject());
}

void CardShopLeaf::Construct() {
    SkillLeaf::Construct();
    shopProbeContext->SetObject(GetObject());
}

void CardShopLeaf::BindCluster(CardClusterLeaf* cluster, EChestClusterCategory shopCategory, FProbe*) {
    clusterDict[shopCategory].push_back(cluster);
}

FGeneratedCardGroup& CardShopLeaf::Generate(const CardClasses& cardClasses, bool reroll, FProbe* probe) {
    if (reroll) shopCardGroup.Clear(probe);
    if (shopCardGroup.IsSoldOut()) {
        // A new offer may use all clusters again. This must happen before the cards are created,
        // because RandCluster adds to this list.
        generatedClusterList.clear();
        thisDirector->GenerateInternal(cardClasses, shopCardGroup, probe);
    }
    return shopCardGroup;
}

Ref<FGeneratedCardContent> CardShopLeaf::GenerateCard(EChestClusterCategory shopCategory, FProbe* probe) {
    CardClusterLeaf* cluster = RandCluster(shopCategory);
    // The result of RandDrop has an element even if nothing can be drawn, because missing cards
    // are filled up with the supplement card.
    CardChunk* cardClass =
        cluster ? cluster->RandDrop(1, probe).front().Get() : CardTableAsset::Get()->supplementClass.Get();
    return thisDirector->GenerateCard(cardClass, probe);
}

CardClusterLeaf* CardShopLeaf::RandCluster(EChestClusterCategory shopCategory) {
    // Works on a copy, so the bound clusters stay as they are. With A, B and C bound, A already
    // used and C without cards, only B remains. A category without clusters gives an empty list
    // and therefore null.
    std::vector<CardClusterLeaf*> unused = clusterDict[shopCategory];
    for (CardClusterLeaf* used : generatedClusterList) std::erase(unused, used);
    std::erase_if(unused, [](CardClusterLeaf* cluster) { return !cluster->CanDrop(nullptr); });
    if (unused.empty()) return nullptr;
    return generatedClusterList.emplace_back(CollectionExtention::RandomElement(unused));
}

void CardShopLeaf::Picked(FGeneratedCardContent* content, FProbe* probe) {
    // The context is linked to the caller's probe first, because the pick runs with this context.
    shopProbeContext->SetParent(probe);
    thisDirector->ExecutePickCard(content, shopProbeContext);
    ++pickedCount;
    thisDirector->ShowPicked(content->index);
    // Checked after the pick, so that the purchase of the last card leads to a new offer.
    // pickedCount is kept across offers and is reset only in Close.
    if (shopCardGroup.IsSoldOut())
        thisDirector->Regenerate(EChestCategory::Shop, probe);
    else
        thisDirector->ShowCards(EChestCategory::Shop, shopCardGroup.GetCardItems(), probe);
}

void CardShopLeaf::Close(FProbe* probe) {
    shopCardGroup.Clear(probe);
    pickedCount = 0;
}

} // namespace Zorvan::Game
