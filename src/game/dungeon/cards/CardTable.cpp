/*
 * Builds the lookup tables for clusters by chest category and for cards by item name. On loading,
 * it walks the drop graph of each cluster from its roots and enters each card it finds, then adds
 * the supplement card. The getters only search these maps, so they find nothing before the data is
 * loaded.
 */
#include "game/dungeon/cards/CardTable.h"

#include "engine/content/FieldReport.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/FindOrNone.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/DropGraph.h"
#include "game/items/HeroCraft.h"
#include "game/items/ItemNames.h"
#include "game/items/cards/Card.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(CardTableAsset) {
    ZORVAN_OPTIONAL(clusters);
    ZORVAN_REQUIRED(supplementClass, stoneClass);
}

void CardTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    // Shared by all clusters, so a part of the graph that several clusters use is walked only
    // once.
    std::set<const DropGraphSourceBranch*> visited;
    for (CardClusterSourceAsset* source : clusters) {
        if (!source) continue;
        source->LoadData();
        Ptr<CardClusterSourceAsset>& chestCluster = chestClusterDict[source->cluster.GetChest()];
        // Clusters without a chest all count as EChestCategory::None, so two of them collide here
        // as well. After the error the later cluster replaces the earlier one, but the cards of
        // both stay in cardClassDict.
        if (chestCluster)
            Log::Error(FindPlace(*source, "chest"), ": chest: ", FindPlace(*chestCluster, "chest"),
                       " has a cluster for this kind of chest already; only one of them can be found");
        chestCluster = source;
        for (const DropRootSourceBranch* root : source->cluster.roots) AssignCards(root, visited);
    }
    if (!supplementClass) return;
    supplementClass->LoadData();
    AssignCard(*supplementClass); // the player can also pick this card
}

void CardTableAsset::AssignCards(const DropGraphSourceBranch* source, std::set<const DropGraphSourceBranch*>& visited) {
    // The insert fails for a node that was already visited. This also ends the recursion if the
    // graph contains a cycle.
    if (!source || !visited.insert(source).second) return;
    // A node without a card is still followed to its children.
    if (CardChunk* card = source->GetCardClass()) AssignCard(*card);
    for (const FDropNodePriority& child : source->GetChildren()) AssignCards(child.node, visited);
}

void CardTableAsset::AssignCard(CardChunk& card) {
    // The name comes from the card's source, so a card without a source is left out and cannot be
    // found by name.
    if (const CardSourceBranch* source = card.GetCardSource())
        EnterByItemName(cardClassDict, source->GetItemName(), card);
}

CardChunk* CardTableAsset::GetCardClass(const std::string& name) const { return FindOrNone(cardClassDict, name); }

CardClusterSourceAsset* CardTableAsset::GetChestClusters(EChestCategory chest) const {
    return FindOrNone(chestClusterDict, chest);
}

CardTableAsset* CardTableAsset::Get() { return FAssetRegistryData::Get().battle.cardTable; }

} // namespace Zorvan::Game
