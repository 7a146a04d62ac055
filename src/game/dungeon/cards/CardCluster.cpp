/*
 * Keeps the list of drop nodes that one category of chest can offer, and draws cards from it.
 * Construct fills the list from the roots of the drop graph, and AddDropNode and RemoveDropNode
 * change it later. A draw first filters the nodes by their conditions and then picks from the
 * remaining ones, so the list itself is not changed by an offer.
 */
#include "game/dungeon/cards/CardCluster.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/cards/DropGraph.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCardClusterData, roots, chest, shopCategory, stable, rerollable);
ZORVAN_DESCRIBE(CardClusterSourceAsset) {
    ZORVAN_OPTIONAL(cluster);
    type.Main("cluster");
}

void FCardClusterData::Load() {
    for (DropRootSourceBranch* root : roots)
        if (root) root->LoadData();
}

EChestCategory FCardClusterData::GetChest() const { return chest ? chest->GetCategory() : EChestCategory::None; }

EChestClusterCategory FCardClusterData::GetShopCategory() const {
    return shopCategory ? shopCategory->category : EChestClusterCategory::None;
}

void CardClusterSourceAsset::DataLoaded() {
    DataAsset::DataLoaded();
    cluster.Load();
}

void CardClusterLeaf::Construct() {
    Routable::Construct();
    for (DropRootSourceBranch* root : thisData->roots)
        if (root) root->GetAffix<DropRootLeaf>(this, nullptr)->SpreadRoot(this, nullptr);
}

// A node that is reached by several paths through the graph enters only once, so it gets no
// additional chance in a draw.
void CardClusterLeaf::AddDropNode(DropNodeLeaf* node) { CollectionExtention::AddUnique(dropNodeList, node); }
void CardClusterLeaf::RemoveDropNode(DropNodeLeaf* node) { std::erase(dropNodeList, node); }

bool CardClusterLeaf::CanDrop(FProbe* probe, int count) {
    // If two of three nodes can drop, a `count` of 2 gives true and a `count` of 3 gives false.
    return std::ranges::count_if(dropNodeList, [&](DropNodeLeaf* node) { return node->CanDrop(this, probe); }) >= count;
}

const CardClasses& CardClusterLeaf::RandDrop(int count, FProbe* probe) {
    cardResultCacheList.clear();
    dropableNodeCacheList.clear();
    for (DropNodeLeaf* node : dropNodeList)
        if (node->CanDrop(this, probe)) dropableNodeCacheList.push_back(node);

    auto weigh = [](const DropNodeLeaf* node) { return node->GetPrior(); };
    // Each drawn node leaves the candidates, so one offer cannot draw it twice. In a stable
    // cluster, index 0 moves through the list this way: from A, B, C with a `count` of 2, it takes
    // A and then B. A negative index from the random draw is treated as 0.
    while (std::ssize(cardResultCacheList) < count && !dropableNodeCacheList.empty()) {
        const int index = thisData->stable ? 0 : CollectionExtention::RandomElementAt(dropableNodeCacheList, weigh);
        const auto drawn = dropableNodeCacheList.begin() + std::max(index, 0);
        cardResultCacheList.push_back((*drawn)->GetCardClass());
        dropableNodeCacheList.erase(drawn);
    }
    // With a `count` of 3 and two candidates, one supplement card is added. Callers can therefore
    // rely on getting `count` cards.
    const int missing = count - static_cast<int>(cardResultCacheList.size());
    CollectionExtention::AddN(cardResultCacheList, CardTableAsset::Get()->supplementClass, missing);
    return cardResultCacheList;
}

} // namespace Zorvan::Game
