#include "game/dungeon/cards/CardTable.h"

#include "engine/core/Describe.h"
#include "framework/basics/FindOrNone.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/DropGraph.h"
#include "game/items/HeroCraft.h"
#include "game/items/cards/Card.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(CardTableAsset) {
    ZORVAN_OPTIONAL(clusters);
    ZORVAN_REQUIRED(supplementClass, stoneClass);
}

void CardTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    std::set<const DropGraphSourceBranch*> visited;
    for (CardClusterSourceAsset* source : clusters) {
        if (!source) continue;
        source->LoadData();
        chestClusterDict[source->cluster.GetChest()] = source;
        for (const DropRootSourceBranch* root : source->cluster.roots) AssignCards(root, visited);
    }
    if (!supplementClass) return;
    supplementClass->LoadData();
    AssignCard(*supplementClass); // the player can pick this card too
}

void CardTableAsset::AssignCards(const DropGraphSourceBranch* source, std::set<const DropGraphSourceBranch*>& visited) {
    if (!source || !visited.insert(source).second) return;
    if (CardChunk* card = source->GetCardClass()) AssignCard(*card);
    for (const FDropNodePriority& child : source->GetChildren()) AssignCards(child.node, visited);
}

void CardTableAsset::AssignCard(CardChunk& card) {
    if (const CardSourceBranch* source = card.GetCardSource()) cardClassDict[source->GetItemName()] = &card;
}

CardChunk* CardTableAsset::GetCardClass(const std::string& name) const { return FindOrNone(cardClassDict, name); }

CardClusterSourceAsset* CardTableAsset::GetChestClusters(EChestCategory chest) const {
    return FindOrNone(chestClusterDict, chest);
}

CardTableAsset* CardTableAsset::Get() { return FAssetRegistryData::Get().battle.cardTable; }

} // namespace Zorvan::Game
